using System.IO;
using Tuppets.Desktop;

namespace Tuppets.Tools;

/// <summary>The game with the developers' controls over it: closed cells, the cells of an object, memory and requests.</summary>
public sealed class EditCommand : IToolCommand
{
    public string Name => "edit";

    public string Help => $"the game with the developers' tools: [--console] {PlayOptions.Help} [STEP of a tour...]";

    /// <summary>Waits for the game, from the console too, and lays the controls over it.</summary>
    public static void ShowTools(PlayedGame game)
    {
        game.UntilRunning();
        game.World.Assets.Build("Prefabs/Developer/Tools");
    }

    public int Run(IReadOnlyList<string> words)
    {
        var options = new PlayOptions(words);
        var scene = options.Rest.Remove("--console") ? "console" : "default";
        if (options.Rest.Count == 0 && Environment.GetEnvironmentVariable("NO_SCREEN") != null)
        {
            Console.WriteLine("There is no screen, so nobody could close the window. Name some steps: ./dev edit start picture:edit.png");
            return 1;
        }
        using var game = new PlayedGame(options.Settings with { IsShown = true, Scene = scene, EditedContent = Path.GetFullPath(Path.Combine(Folders.Resources, "../../content")) });
        game.Step();
        if (scene == "default")
            ShowTools(game);
        options.Rest.ForEach(new Tour(game).Do);
        if (options.Rest.Count > 0)
            return 0;

        game.Window!.FrameLimit = 30;
        for (var hasTools = scene == "default"; game.Window.IsOpen; game.Step())
        {
            if (hasTools || !game.IsRunning)
                continue;
            ShowTools(game);
            hasTools = true;
        }
        return 0;
    }
}
