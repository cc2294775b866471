using Tuppets.Items;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

/// <summary>What a player does between the basket and a villager's card.</summary>
public static class Pockets
{
    /// <summary>What is in each slot: four pockets, then three places for clothes.</summary>
    public static string Carried(this EmployeeDataProvider villager) =>
        string.Join(' ', villager.Employee.Inventory!.Slots.Select(slot => slot.Locked ? "#" : slot.Equipment?.EquipmentId.Value?["product_".Length..] ?? "-"));

    public static IEmployeeInventorySlot Slot(this EmployeeDataProvider villager, int place) => villager.Employee.Inventory!.Slots.ElementAt(place);

    /// <summary>Drags a product out of the basket, which is opened for it.</summary>
    public static void Hand(this PlayedGame game, string product, Target to)
    {
        if (!WarehouseWidget.Instance!.IsOpen)
            game.Tap("DropTarget");
        game.Wait(0.5f);
        game.Drag(game.Tile(product).Face, to);
    }

    /// <summary>The title of the popup that comes, which is then answered.</summary>
    public static string? Answer(this PlayedGame game, string button)
    {
        var title = game.UntilPopup()!.Title;
        game.Tap("=" + button);
        game.Wait(0.5f);
        return title;
    }
}
