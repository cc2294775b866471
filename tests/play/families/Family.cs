/*
 * Extends PlayedGame with steps for homes and babies, and names the hut and the crystals for the
 * tests that import it statically. TapPin brings the entity's cell into view before it waits for
 * the pin, while Restart wraps ComeBack in two comparisons.
 */
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

/// <summary>What a player does about homes and babies.</summary>
public static class Family
{
    public const string Hut = "building_grass_hut";
    public const string Crystals = "product_currency_premium";

    public static VOFamilyInfo FamilyIn(this PlayedGame game, string hut = Hut) => game.Thing(hut).GetModule<BuildingDataProvider>()!.Data.FamilyInfo!;

    public static Pin? PinOver(this PlayedGame game, GameEntity entity, string type) =>
        game.World.Scenes.FindAll<Pin>().Find(pin => pin.Config?.PinProvider?.Entity == entity && pin.PinType == type);

    public static void TapPin(this PlayedGame game, GameEntity entity, string type)
    {
        game.LookAt(entity.Spatial.Cell.X, entity.Spatial.Cell.Y);
        game.Until("the pin is there", () => game.PinOver(entity, type) != null, 10);
        game.Tap(game.PinOver(entity, type)!);
    }

    public static void Restart(this PlayedGame game)
    {
        // Compared beforehand too, so that a difference which already existed isn't blamed on
        // coming back.
        game.AssertBothSidesAgree();
        game.ComeBack();
        game.AssertBothSidesAgree();
    }
}
