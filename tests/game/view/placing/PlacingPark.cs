/*
 * Sets up a HandPark with the buttons that end a move, and wraps what the placing tests need:
 * adding buildings, decorations and suppliers, gestures such as PickUp and Drag, and short texts
 * for what the player sees. Objects come from Hand.Add, with their modules added in its callback.
 * Tests usually add an object, pick it up, drag it, compare ValidCells, InvalidCells and
 * ShownButtons, and then Click a button.
 */
using System.Numerics;
using Engine;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Tests;

namespace Tuppets.View.Tests;

/// <summary>The park under the player's hand, with objects that can be moved and the buttons that end a move.</summary>
public sealed class PlacingPark : IDisposable
{
    public PlacingPark()
    {
        Hand = new HandPark();
        var place = new SceneObject("buttons") { Rect = new UiRect() };
        // Kept inactive until the provider has its buttons, then switched on, so it does not start
        // with empty ones.
        place.SetActive(false);
        place.Add<Canvas>();
        Buttons = place.Add<PlacementButtonProvider>();
        // The order in which these are made is the order of the names in ShownButtons.
        Buttons.CancelButton = MakeButton(place, "cancel", "CancelInputMode");
        Buttons.ConfirmButton = MakeButton(place, "confirm", "ConfirmInputMode");
        Buttons.RotateButton = MakeButton(place, "rotate", "Rotate");
        Buttons.RemoveButton = MakeButton(place, "remove", "Remove");
        Buttons.MoveCaveButton = MakeButton(place, "cave", "MoveCave");
        Buttons.ConfirmBuyButton = MakeButton(place, "buy", "BuyConfirm");
        place.SetActive(true);
    }

    public HandPark Hand { get; }

    public PlacementButtonProvider Buttons { get; }

    public IInputMode? Mode => Hand.Input.GetCurrentInputMode();

    /// <summary>Names of the buttons that the player sees, those that can't be pressed in brackets.</summary>
    public string ShownButtons => !Buttons.Object.ActiveInHierarchy ? "" : string.Join(' ', Buttons.Object.AllBelow<PlacementButton>()
        .Select(button => button.isEnabled ? button.Object.Name : $"({button.Object.Name})"));

    public string ValidCells => Shown("ValidCell");

    public string InvalidCells => Shown("InvalidCell");

    /// <summary>
    /// The instance id is the id plus x, such as hut100, so two buildings with the same id need
    /// different columns to be told apart.
    /// </summary>
    public GameEntity AddBuilding(int x, int y, int width, int height, string id = "hut") => Hand.Add(x, y, width, height, entity =>
    {
        entity.AddModule(new SpatialStatePublisherModule(Hand.Bus));
        entity.AddModule(new BuildingDataProvider(entity, new VOBuildingTemplate { id = id }, new VOBuilding { id = id + x, cell_x = x, cell_y = y }));
        AddRules(entity, false);
    });

    public GameEntity AddDecoration(int x, int y, int width, int height) => Hand.Add(x, y, width, height, entity =>
    {
        entity.AddModule(new DecorationDataProvider(entity, new VODecorationTemplate { id = "totem" }, new VODecoration { id = "totem" + x }, Hand.Bus));
        AddRules(entity, true);
    });

    /// <summary>
    /// Without an addModules that adds an EntityPlacementModule, the supplier can be covered by
    /// others but not picked up by hand. The callback runs inside Hand.Add, so supplier is set
    /// before it is returned.
    /// </summary>
    public MaterialSupplierDataProvider AddSupplier(int x, int y, int quarries, int width = 1, string id = "rock", Action<GameEntity>? addModules = null)
    {
        MaterialSupplierDataProvider? supplier = null;
        Hand.Add(x, y, width, 1, entity =>
        {
            // The price of 7 is what the tests for paid moves expect.
            var template = new VOMaterialSupplierTemplate { id = id, Movable = true, MovePrice = 7 };
            supplier = new MaterialSupplierDataProvider(entity, template, new VOMaterialSupplier { id = id + x, quarries_left = quarries, cell_x = x, cell_y = y }, Hand.Bus, Fake.Silent<IProductManager>());
            entity.AddModule(supplier);
            addModules?.Invoke(entity);
            entity.AddModule(new MaterialSupplierPlacableModule(entity, Hand.Own));
        });
        return supplier!;
    }

    /// <summary>Picks the object up with a long press and lets go of it.</summary>
    public void PickUp(GameEntity entity)
    {
        Hand.Hold(Hand.PixelOf(entity.Spatial.CenterCell.X, entity.Spatial.CenterCell.Y));
        Hand.Lift();
    }

    /// <summary>
    /// Starts with a plain press, so it moves an object that is already picked up if it begins
    /// there, and otherwise the view. Twenty small steps make it a movement and not a jump.
    /// </summary>
    public void Drag(Vector2 from, Vector2 to)
    {
        Hand.Press(from);
        for (var i = 1; i <= 20; i++)
            Hand.MoveTo(Vector2.Lerp(from, to, i / 20f));
        Hand.Lift();
    }

    /// <summary>
    /// Goes to the button itself and not through a pixel, so one that is shown in brackets can be
    /// pressed too. The steps around it let the park settle before and react after.
    /// </summary>
    public void Click(PlacementButton button)
    {
        Hand.Step();
        button.Button!.Click();
        Hand.Step();
    }

    public void Dispose() => Hand.Dispose();

    private static PlacementButton MakeButton(SceneObject parent, string name, string function)
    {
        var place = new SceneObject(name, parent) { Rect = new UiRect() };
        var button = place.Add<PlacementButton>();
        button.Button = place.Add<Button>();
        button.Button.Function = function;
        return button;
    }

    /// <summary>
    /// The rotatable flag decides whether the rotate button is offered for the object.
    /// </summary>
    private void AddRules(GameEntity entity, bool rotatable)
    {
        entity.AddModule(new PathBlockerModule(Hand.Own.Own.PathNetwork));
        entity.AddModule(new EntityPlacementModule(Hand.Input, rotatable, Hand.Bus));
        entity.AddModule(new ConstructionPlacableModule(entity, Hand.Own));
    }

    /// <summary>
    /// Sorted, because squares are reused and their order says nothing; the sort is by text, so
    /// 99,100 comes after 100,100. Subtracting z from 0 turns it back into cell y without ever
    /// printing "-0" for row 0.
    /// </summary>
    private string Shown(string name) => string.Join(' ', Hand.Cells.Object.Children.Where(square => square.Name == name && square.ActiveSelf)
        .Select(square => $"{square.LocalPosition.X:0},{0 - square.LocalPosition.Z:0}").Order());
}
