/*
 * Finds the longest frame while each of four windows opens for the first time, in a park of level
 * 10 with both buildings in place. Run passes Opening the action that opens a window; Opening
 * times it, checks that a window is there and goes back, so that the next one starts without it.
 * The game lives until the caller has gone through the results.
 */
using System.Diagnostics;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Tools;

/// <summary>The first opening of the workshop with the most recipes, of the elders' circle, of a home's upgrade and of the list of villagers.</summary>
public sealed class BuildingWindowMeasure : IMeasure
{
    private const string Workshop = "building_garden_hut";
    private const string Home = "building_long_house";
    private const int Frames = 20;

    public string Name => "building windows";

    public IEnumerable<Measured> Run()
    {
        using var game = PlayedGame.Start(new PlaySettings { Park = park => park.Level(10).NoQuests().Building(Workshop).Building(Home), IsShown = true });
        game.Wait(3);
        yield return new Measured("a frame before", ValleyMeasure.Times(game, Frames).Order().ElementAt(Frames / 2), "ms", 33);
        yield return Opening(game, "recipes", () => new ProductionWindowAction(game.Thing(Workshop).GetModule<BuildingDataProvider>()!).Open(game));
        yield return Opening(game, "ideas", () => new ResearchWindowAction(ResearchManager.ResearchBuilding!).Open(game));
        var (bus, upgrade) = (game.Get<IMessageBus>(), new UpgradeWindowAction(game.Thing(Home).GetModule<BuildingDataProvider>()!, true));
        yield return Opening(game, "upgrade", () => bus.Publish(new Navigate(this, typeof(UpgradeWindow), NavigateAction.Show, WindowMode.RessourcesUsable, upgrade)));
        yield return Opening(game, "villagers", () => bus.Publish(new Navigate(this, typeof(EmployeeWindow), NavigateAction.Show)));
    }

    private static Measured Opening(PlayedGame game, string name, Action open)
    {
        var before = Stopwatch.GetTimestamp();
        open();
        game.Step();
        // The first value holds the action and its frame and is read before the further 20 frames
        // run.
        var longest = Math.Max(Stopwatch.GetElapsedTime(before).TotalMilliseconds, ValleyMeasure.Times(game, Frames).Max());
        // A missing navigator counts as no window too. Without this check, an opening that failed
        // would pass as a very quick one.
        if (game.World.Scenes.Find<Navigator>()?.IsWIndowOpen() != true)
            throw new InvalidOperationException($"No window has opened for {name}.");
        game.Back();
        game.Wait(1);
        return new Measured($"{name}: the longest frame of the first opening", longest, "ms", 100);
    }
}
