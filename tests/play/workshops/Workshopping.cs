using Tuppets.Park;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Tests.Play;

/// <summary>What a player does at a workshop and at the elders' circle.</summary>
internal static class Workshopping
{
    public const string Circle = "building_cult_place";

    public static VOProductionSlot ProductionSlot(this PlayedGame game, string workshop) => game.Thing(workshop).GetModule<BuildingDataProvider>()!.Data.production_slots![0];

    public static VOResearchSlot ResearchSlot(this PlayedGame game) => game.Thing(Circle).GetModule<BuildingDataProvider>()!.Data.research_slots![0];

    /// <summary>Chooses a recipe on the first page, and waits for the panel.</summary>
    public static ProductionIngameInfo Plan(this PlayedGame game, string workshop, string recipe, int quantity = 1)
    {
        game.Tap(workshop);
        for (var chosen = 1; chosen < quantity; chosen++)
            game.Tap(recipe + "/ButtonIncrease");
        game.Tap(recipe + "/ButtonSelect");
        return game.UntilShown<ProductionIngameInfo>();
    }

    /// <summary>Sends a villager and waits until he is at work.</summary>
    public static void Staff(this PlayedGame game, string building, int villager)
    {
        game.Tap(game.Villagers[villager]);
        game.Tap(game.Thing(building));
        game.Until("the work begins", () => game.Villagers[villager].CurrentAssignment != null);
    }

    public static Pin? PinOver(this PlayedGame game, string building, string type) =>
        game.World.Scenes.FindAll<Pin>().Find(pin => pin.Config?.PinProvider?.Entity == game.Thing(building) && pin.PinType == type && pin.Config.ShowOnScreen);

    /// <summary>Waits for the pin of a finished batch or idea, and taps it.</summary>
    public static void TakeResult(this PlayedGame game, string building) =>
        game.TapPinOver(building, building == Circle ? PinTemplate.PIN_FINISH.PinType : ProductionEntityModule.FinishPinType);

    public static void TapPinOver(this PlayedGame game, string building, string type)
    {
        var cell = game.Thing(building).Spatial.CenterCell;
        game.LookAt(cell.X, cell.Y);
        game.Until("the pin is there", () => game.PinOver(building, type) != null);
        game.Tap(game.PinOver(building, type)!);
    }
}
