/*
 * Adds steps to PlayedGame that find things by id, tap the pins over them and put villagers to
 * work. TapPinOver looks at the cell first and then waits for the pin, and PutToWork returns only
 * when the work has begun.
 */
using Tuppets.View;

namespace Tuppets.Tests.Play;

/// <summary>What a player does at fields and at buildings that get a new stage.</summary>
internal static class FieldAndStageSteps
{
    /// <summary>
    /// Bubbles are passed over, even when their type matches.
    /// </summary>
    public static Pin? PinOver(this PlayedGame game, string id, string pinType) =>
        game.World.Scenes.FindAll<Pin>().Find(pin => pin.Config is { PinBaseType: not PinBaseType.Bubble } config && config.PinProvider?.Entity == game.Thing(id) && pin.PinType == pinType);

    public static void TapPinOver(this PlayedGame game, string id, string pinType)
    {
        game.LookAt(game.Thing(id).Spatial.Cell.X, game.Thing(id).Spatial.Cell.Y);
        game.Until($"{pinType} is over {id}", () => game.PinOver(id, pinType) != null, 8);
        game.Tap(game.PinOver(id, pinType)!);
    }

    public static void PutToWork(this PlayedGame game, int villager, string id)
    {
        game.Tap(game.Villagers[villager]);
        game.Tap(game.Thing(id));
        game.Until("the work begins", () => game.Villagers[villager].IsWorking);
    }
}
