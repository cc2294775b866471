using System.Diagnostics;
using Tuppets.Park;
using Tuppets.Workshops;

namespace Tuppets.Tools;

/// <summary>The first opening of the workshop with the most recipes, and of the elders' circle.</summary>
public sealed class BuildingWindowMeasure : IMeasure
{
    private const string Workshop = "building_garden_hut";
    private const int Frames = 20;

    public string Name => "building windows";

    public IEnumerable<Measured> Run()
    {
        using var game = PlayedGame.Start(new PlaySettings { Park = park => park.Level(10).NoQuests().Building(Workshop), IsShown = true });
        game.Wait(3);
        yield return new Measured("a frame before", ValleyMeasure.Times(game, Frames).Order().ElementAt(Frames / 2), "ms", 33);
        yield return Opening(game, "recipes", new ProductionWindowAction(game.Thing(Workshop).GetModule<BuildingDataProvider>()!));
        yield return Opening(game, "ideas", new ResearchWindowAction(ResearchManager.ResearchBuilding!));
    }

    private static Measured Opening(PlayedGame game, string name, BuildingWindowAction window)
    {
        var before = Stopwatch.GetTimestamp();
        window.Open(game);
        game.Step();
        var longest = Math.Max(Stopwatch.GetElapsedTime(before).TotalMilliseconds, ValleyMeasure.Times(game, Frames).Max());
        game.Back();
        game.Wait(1);
        return new Measured($"{name}: the longest frame of the first opening", longest, "ms", 100);
    }
}
