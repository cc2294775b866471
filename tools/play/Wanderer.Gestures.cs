/*
 * Turns random draws into taps, drags and interruptions on a running game. Each deed draws a
 * target through Entity or Shown, brings the camera to it if it stands in the park, turns it into
 * a pixel and ends in Tap, Drag or Grab. DoSomething runs one deed, chosen by weight, and then
 * FollowUp and FollowArrows. The draws come from the one seeded _chance, so a draw added or left
 * out shifts the later choices of the same seed. Looking, waiting and tapping let the game go on,
 * which is why targets are checked again after such steps.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tools;

// What the child's hand does. It doesn't mind what is in the way, and any gesture may be interrupted.
public sealed partial class Wanderer
{
    /// <summary>
    /// Any draws evenly over the entries, so a repeated entry weighs more: "mammoth" comes in two
    /// of six draws.
    /// </summary>
    private static readonly string[] _words = ["Ugga", "Ugga", "mammoth", "mammoth", "ugga@example.org", "{star} $name \"ü\" 火"];

    private Interface Interface => game.World.System<Interface>();

    private void TapThing() => TapEntity(Entity(static entity => entity.Spatial.OccupiedCells.Count > 0));

    /// <summary>Taps on the same thing again and again, which gathers.</summary>
    private void Drum()
    {
        // Drawn once, so that all 3 to 11 taps go to the same thing. Each round checks that it
        // still exists, because the tap before may have used it up or ended the session.
        var thing = Entity(static entity => entity.HasModule<Tutorial.PlayerHelpModule>());
        for (var taps = _chance.Next(3, 12); taps > 0 && game.IsRunning && game.Entities.Contains(thing); taps--)
            TapEntity(thing);
    }

    private void CastSpell()
    {
        for (var taps = _chance.Next(1, 3); taps > 0; taps--)
        {
            // Without an energy widget the argument is null, and UseControl then draws from the
            // whole screen.
            UseControl(game.World.Scenes.Find<Progress.EnergyWidget>()?.Object);
            game.Wait(0.3f);
        }
        TapEntity(Entity(static entity => entity.HasModule<Progress.UseEnergyModule>() || entity.HasModule<EmployeeDataProvider>()));
    }

    /// <summary>Goes on with what the last deed has opened, so that a job gets planned, started and hurried.</summary>
    private void FollowUp()
    {
        for (var taps = _chance.Next(4); taps > 0; taps--)
        {
            game.Wait(0.4f);
            // Asked anew in each of the 0 to 3 rounds, since the last tap may have closed one view
            // and opened another. With nothing open the rest of the rounds are dropped.
            if (Any(Shown<Component>().Where(view => view is Tutorial.IngameInfo or ContextMenuBase or PlacementButtonProvider or INotification)) is not { } opened)
                return;
            Coverage.See([opened]);
            UseControl(opened.Object);
        }
    }

    /// <summary>Taps where arrows point: what a spell, a potion or a tame animal is for.</summary>
    private void FollowArrows()
    {
        // The chance to stop is drawn only while an arrow with an entity is there; four taps are
        // the most.
        for (var taps = 0; taps < 4 && Any(game.World.Scenes.FindAll<EntityHighlightArrow>()) is { Entity: { } target } && !OneIn(6); taps++)
        {
            TapEntity(target);
            game.Wait(0.4f);
        }
    }

    /// <summary>
    /// After the villager, a quarter of the runs stop, 15 percent (3/4 of 1/5) tap a random pixel
    /// and 60 percent tap a workplace.
    /// </summary>
    private void SendVillager()
    {
        TapEntity(Entity(static entity => entity.HasModule<EmployeeDataProvider>()));
        if (OneIn(4))
            return;
        if (OneIn(5))
            Tap("the ground", Pixel());
        else
            TapEntity(Entity(static entity => entity.HasModule<IWorkerAssignmentModule>()));
    }

    private void TapPin()
    {
        if (Any(game.World.Scenes.FindAll<Pin>().Where(pin => pin.IsActiveAndEnabled)) is not { Config.PinProvider.Entity: { } place } pin)
            return;
        LookAt(place);
        // The camera has moved since the pin was drawn, so the pin may be gone or have lost its
        // rectangle.
        if (pin.Alive() is { Object.Rect: not null })
            Tap($"the pin over {new Target(place)}", PixelOf(pin));
    }

    private void OpenBasket()
    {
        if (game.Controls("DropTarget") is [{ Rect: { } basket }, ..])
            Tap("the basket", Interface.ToScreen(basket.WorldArea.Center));
        game.Wait(0.4f);
        for (var tabs = _chance.Next(3); tabs > 0; tabs--)
            UseControl(game.World.Scenes.Find<WarehouseWidget>()?.Object);
        for (var goods = _chance.Next(1, 4); goods > 0; goods--)
            Carry();
    }

    /// <summary>Drags goods, tools or seeds to something that takes drops, or anywhere.</summary>
    private void Carry()
    {
        if (Any(Shown<DragObject>().Where(IsInReach)) is not { } goods)
            return;
        var taker = OneIn(2) ? Entity(static entity => entity.HasModule<IEntityDropHandler>()) : null;
        // The camera goes to the taker before the goods are grabbed. The goods are then checked
        // again, as they may have gone meanwhile.
        if (taker != null)
            LookAt(taker);
        if (goods.Alive() is null)
            return;
        Note($"carry {new Target(goods.Object)}");
        // The end is a function because Grab asks for it only after holding and perhaps
        // interrupting, when the taker may have moved or the session ended. Without a taker it
        // falls back to a drop area, then to any pixel.
        Grab(PixelOf(goods), () => taker != null && game.IsRunning ? PixelOf(taker) : AnyDropArea() is { } area ? PixelOf(area) : Pixel());
        DropAndListen();

        Component? AnyDropArea() => Any(Shown<Component>().Where(view => view.Object.Rect != null && (view.Object.Name == "drop area" || view is IDrop and not PageTurner)));
    }

    /// <summary>Picks something up and puts it down anywhere; then the buttons over it have their turn.</summary>
    private void Move()
    {
        if (Entity(static entity => entity.HasModule<EntityPlacementModule>()) is not { } held)
            return;
        Note($"move {new Target(held)}");
        LookAt(held);
        var start = PixelOf(held);
        // The end lies a random share of the way to a random pixel, which favours short moves:
        // from (640, 360) towards (1000, 100) with a share of 0.25 it is (730, 295).
        Drag(start, () => Vector2.Lerp(start, Pixel(), _chance.NextSingle()), 0.8f);
        // Stops as soon as the game leaves placement mode; after three rounds the thing may still
        // be in hand.
        for (var i = 0; i < 3 && game.IsRunning && game.Get<IInputManager>().GetCurrentInputMode() is IPlacementInputMode; i++)
        {
            game.Wait(0.4f);
            UseControl(game.World.Scenes.Find<PlacementButtonProvider>()?.Object);
        }
    }

    private void Pan()
    {
        Swipe();
        game.Input.TurnWheel(_chance.Next(-3, 4));
    }

    private void Swipe()
    {
        Note("swipe");
        Drag(Pixel(), Pixel);
    }

    /// <summary>
    /// Fills empty fields first, then draws three controls with repeats and taps the one with the
    /// fewest uses: with 5, 2 and 9 uses, the second. Reach is tested again before each tap,
    /// because typing can change what is on top. A null argument means the whole screen.
    /// </summary>
    private void UseControl(SceneObject? below = null)
    {
        var controls = Shown<Component>(below).Where(view => view is Selectable or IPointerClick && IsInReach(view)).ToArray();
        // A form is filled in before it is sent.
        foreach (var field in controls.OfType<InputField>().Where(field => field.Text.Length == 0 && !OneIn(8) && IsInReach(field)))
        {
            game.Tap(PixelOf(field));
            game.Input.Type(Any(_words)!);
            game.Wait(0.2f);
        }
        // Of three, the one that was used least.
        if (new[] { Any(controls), Any(controls), Any(controls) }.OfType<Component>().MinBy(Coverage.UsesOf) is not { } control || !IsInReach(control))
            return;
        Coverage.Use(control);
        Tap($"{new Target(control.Object)}", PixelOf(control));
    }

    /// <summary>
    /// Accepts null, so callers can hand on what Entity found without a check.
    /// </summary>
    private void TapEntity(GameEntity? thing)
    {
        if (thing is null)
            return;
        LookAt(thing);
        // Aim gives a pixel where the thing itself is hit. If it is covered everywhere, the centre
        // is tapped all the same and whatever lies there gets the tap.
        Tap($"{new Target(thing)}", (game.IsRunning ? new Aim(game, thing).Now() : null) ?? PixelOf(thing));
    }

    /// <summary>
    /// About 78 percent (5/6 of 14/15) are plain taps. The others are pressed and released in two
    /// steps, so that an interruption can fall between them, and a double tap adds a second tap at
    /// the same pixel.
    /// </summary>
    private void Tap(string what, Vector2 pixel)
    {
        var isDouble = OneIn(6);
        Note($"{(isDouble ? "double tap" : "tap")} {what}");
        if (!isDouble && !OneIn(15))
        {
            TapAndListen(pixel);
            return;
        }
        game.Grab(pixel);
        if (OneIn(2))
            Interrupt();
        game.Release();
        if (isDouble)
            game.Tap(pixel);
    }

    private void Drag(Vector2 start, Func<Vector2> end, float holdFor = 0)
    {
        Grab(start, end, holdFor);
        game.Release();
    }

    /// <summary>
    /// Returns with the pointer still down, so the caller has to let go, as Drag does. One in five
    /// strays to a random pixel and is interrupted there before it goes on to the end.
    /// </summary>
    private void Grab(Vector2 start, Func<Vector2> end, float holdFor = 0)
    {
        game.Grab(start);
        game.Wait(holdFor);
        if (OneIn(5))
        {
            game.Glide(Pixel());
            Interrupt();
        }
        game.Glide(end());
    }

    private void LookAt(GameEntity thing)
    {
        if (game.IsRunning)
            game.LookAt(thing.Spatial.Cell.X, thing.Spatial.Cell.Y);
    }

    /// <summary>
    /// Evaluated lazily: a caller that needs a fixed list while the game goes on has to copy it, as
    /// UseControl does.
    /// </summary>
    private IEnumerable<T> Shown<T>(SceneObject? below = null)
        where T : Component => (below is null ? game.World.Scenes.Roots : [below]).SelectMany(root => root.AllBelow<T>()).Where(view => view.IsActiveAndEnabled);

    /// <summary>
    /// Only the centre is tested: the topmost hit there must be the control or something within it.
    /// A control with a covered centre is out of reach even if its edge is free.
    /// </summary>
    private bool IsInReach(Component control) =>
        control.Alive() is { IsActiveAndEnabled: true, Object.Rect: not null } && Interface.HitsAt(PixelOf(control)) is [var top, ..] && top.Object.IsWithin(control.Object);

    /// <summary>
    /// The control must have a rectangle; callers check that beforehand.
    /// </summary>
    private Vector2 PixelOf(Component control) => Interface.ToScreen(control.Object.Rect!.WorldArea.Center);

    private Vector2 PixelOf(GameEntity entity)
    {
        var cell = entity.Spatial.CenterCell;
        // Cell rows run along negative z, so cell (10, 20) has its middle at (10.5, 0.3, -20.5).
        // Without a main camera the result is pixel (0, 0).
        var pixel = game.World.System<Cameras>().Main?.WorldToScreen(new Vector3(cell.X + 0.5f, 0.3f, -cell.Y - 0.5f)) ?? default;
        return new Vector2(pixel.X, pixel.Y);
    }

    // Kind by kind, or the many bushes would get all the taps.
    private GameEntity? Entity(Func<GameEntity, bool> fits) =>
        game.IsRunning && Any(game.Entities.Where(fits).GroupBy(entity => entity.Renderer.SpriteName)) is { } kind ? Any(kind) : null;

    private Vector2 Pixel() => new(_chance.Next(Screen.Width), _chance.Next(Screen.Height));
}
