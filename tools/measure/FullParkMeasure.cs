using System.Diagnostics;
using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Tools;

/// <summary>A frame of the park that has everything, and whether loading it again and again leaves anything behind.</summary>
public sealed class FullParkMeasure : IMeasure
{
    private const int Frames = 150;
    private const int Fillings = 5;
    private const int Reloads = 10;

    public string Name => "speed: the full park";

    public IEnumerable<Measured> Run()
    {
        using var game = PlayedGame.Start(new PlaySettings { Park = FullVillage.Build, IsShown = true, IsStrict = false });
        yield return FrameWithWindow("all", game);

        // The first ones fill pools and caches. People choose by chance how they move, and what has once been read stays.
        _ = game.World.Assets.LoadAll<Clip>("Animations").Count();
        Reload(game, Fillings);
        var before = Megabytes();
        Reload(game, Reloads);
        var after = Megabytes();
        yield return new Measured($"all: what {Reloads} reloads add to the objects in memory", after.Objects - before.Objects, "MB", 2);
        yield return new Measured($"all: what {Reloads} reloads add to the whole process", after.Process - before.Process, "MB", 10);
    }

    internal static Measured FrameWithWindow(string park, PlayedGame game)
    {
        game.ClosePopups();
        game.Tap("settings");
        game.Wait(4);
        if (game.World.Scenes.Find<Ui.Navigator>()?.IsWIndowOpen() != true)
            throw new InvalidOperationException("No window has opened.");
        return new Measured($"{park}: a frame with a window", ValleyMeasure.Times(game, Frames)[Frames / 2], "ms", 22);
    }

    private static void Reload(PlayedGame game, int times)
    {
        var screen = game.World.System<Screen>();
        for (var i = 0; i < times; i++)
        {
            // As after a long absence.
            ServiceLocator.Get<IMessageBus>().Publish(new TerminateGameMessage(game, TerminateError.AbsentTimeExceeded));
            game.Until("the park is loaded", () => !screen.IsCovered || game.World.Scenes.FindObject("start") is { ActiveInHierarchy: true });
            game.World.Scenes.Find<Ui.LoadingScreen>()?.SkipIntro();
            game.Wait(0.3f);
            if (screen.IsCovered)
                throw new InvalidOperationException("The park hasn't come back.");
        }
        // Until the land around the view is worked out: what waits to be taken in is no leak.
        game.Wait(15);
    }

    private static (double Objects, double Process) Megabytes()
    {
        Heap.Trim();
        using var process = Process.GetCurrentProcess();
        return (GC.GetTotalMemory(true) / 1048576.0, process.WorkingSet64 / 1048576.0);
    }
}
