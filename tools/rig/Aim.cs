/*
 * Tries points spread over a target until one is found where a tap would arrive. Now makes a
 * single attempt: Resolve turns the target into things, PixelsOf lists points for each, and
 * ObstacleAt accepts a point or says what stops it. Find repeats Now while the game steps on,
 * scrolls if allowed, and throws when its time is up. The target is resolved anew in each attempt,
 * so a control that is built again under the same name is still found. _obstacle carries the
 * reason from the latest attempt to the failure message.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Tools;

/// <summary>Finds a pixel at which a tap reaches a target, or tells what is in the way.</summary>
/// <param name="isDrop">Something is carried there, and a cell counts as reached whatever stands on it.</param>
internal sealed class Aim(PlayedGame game, Target target, bool isDrop = false)
{
    // Seconds for a window to open, or for a villager to walk out of the way.
    private const float Patience = 8;
    /// <summary>
    /// Pixels kept free along each edge: at 1280 by 720, x may run from 4 to 1276 and y from 4 to
    /// 716.
    /// </summary>
    private const float Margin = 4;

    // Shares of a width or height, the middle first.
    private static readonly float[] _shares = [0.5f, 0.3f, 0.7f, 0.12f, 0.88f];

    private string _obstacle = "";

    private World World => game.World;

    /// <summary>
    /// A bare pixel is returned unchecked. Park things and cells are accepted at the first free
    /// point, while a control has to be free in two attempts running, less than half a pixel apart:
    /// 100 then 100.3 is at rest, 100 then 103 is not.
    /// </summary>
    public Vector2 Find(bool mayScroll)
    {
        if (target.What is Vector2 bare)
            return bare;
        Vector2? last = null;
        var hasScrolled = false;
        for (var (end, tries) = (game.Now.AddSeconds(Patience), 0); game.Now < end; tries++)
        {
            var pixel = Now();
            // Nobody drags the park to another place as fast as he taps twice.
            if (hasScrolled && pixel is { } next && World.System<Pointers>().IsDoubleTapAt(next))
            {
                game.Wait(Pointers.DoubleTapSeconds);
                continue;
            }
            // What walks in the park is tapped as it goes; a control that still moves is about to open or to close.
            if (pixel is { } found && (Resolve().Any(thing => thing is GameEntity or Cell) || (last is { } before && Vector2.Distance(before, found) < 0.5f)))
                return found;
            // A failed attempt stores null, so the comparison for rest starts over after it.
            last = pixel;
            // Scrolls at attempts 0, 10, 20 and so on, which leaves the view time to settle in
            // between.
            if (pixel is null && mayScroll && tries % 10 == 0)
            {
                Scroll();
                hasScrolled = true;
            }
            // A found pixel is compared again after the shortest step; with none, there is more to
            // wait for.
            game.Step(pixel is null ? 3 : 1);
        }
        throw game.Failure($"{target} can't be tapped: {(last is null ? _obstacle : "it doesn't come to rest")}.", lines: 5);
    }

    public Vector2? Now()
    {
        _obstacle = "there is none";
        foreach (var thing in Resolve())
        {
            _obstacle = "";
            foreach (var pixel in PixelsOf(thing))
            {
                if (ObstacleAt(pixel, thing) is not { } obstacle)
                    return pixel;
                // Keeps the first obstacle of a thing, which is the one at its middle. If several
                // things match, the reason of the last one remains.
                if (_obstacle.Length == 0)
                    _obstacle = obstacle;
            }
            if (_obstacle.Length == 0)
                _obstacle = "nothing of it is seen";
        }
        return null;
    }

    /// <summary>
    /// The nearest object that handles clicks, from the place itself upwards, or null if there is
    /// none up to the root.
    /// </summary>
    private static SceneObject? HandlerOf(SceneObject? place) => place is null || place.Get<IPointerClick>() != null ? place : HandlerOf(place.Parent);

    /// <summary>Whom a tap there reaches in the park.</summary>
    internal static GameEntity? EntityAt(Vector2 pixel) => ParkInputComponent.Instance?.Picker.EntitiesAt(pixel).FirstOrDefault();

    /// <summary>
    /// A name means controls first; only if none matches does it mean things in the park, and then
    /// just the first. An inactive control gives nothing, so Find goes on waiting for it.
    /// </summary>
    private IEnumerable<object> Resolve() => target.What switch
    {
        string name when game.Controls(name) is [_, ..] controls => controls,
        string name => game.IsRunning ? game.Things(name).Take(1) : [],
        SceneObject control when control.Alive() is not { ActiveInHierarchy: true } => [],
        var thing => [thing],
    };

    private void Scroll()
    {
        switch (Resolve().FirstOrDefault())
        {
            case SceneObject control:
                control.GetAbove<ScrollView>()?.Show(control, glides: false);
                break;
            case GameEntity entity:
                game.LookAt(entity.Spatial.CenterCell.X, entity.Spatial.CenterCell.Y);
                break;
            case Cell cell:
                game.LookAt(cell.X, cell.Y);
                break;
        }
    }

    /// <summary>
    /// The middle comes first, then points further out, 25 for a rectangle or a cell. An area at
    /// (100, 200), 40 wide and 20 high, starts with (120, 210) and (120, 206).
    /// </summary>
    private IEnumerable<Vector2> PixelsOf(object thing) => thing switch
    {
        SceneObject { Rect.WorldArea: var area } =>
            from across in _shares from up in _shares select World.System<Interface>().ToScreen(new Vector2(area.X + (area.Width * across), area.Y + (area.Height * up))),
        SceneObject place => [Seen(place.Position)],
        GameEntity entity => PlacesOf(entity).Select(Seen),
        Cell cell => from across in _shares from down in _shares select Seen(new Vector3(cell.X + across, 0, -cell.Y - down)),
        _ => [(Vector2)thing],
    };

    /// <summary>
    /// Spreads 25 points over the box around the drawn parts, at half its depth, then adds the
    /// middle of each occupied cell. An entity with nothing drawn gives no points, not even those
    /// cells.
    /// </summary>
    private IEnumerable<Vector3> PlacesOf(GameEntity entity)
    {
        var shown = World.Scenes.FindAll<GameEntityComponent>().Where(root => root.GameEntity == entity).SelectMany(root => root.Object.AllBelow<Drawable>());
        var box = shown.Where(part => part.IsActiveAndEnabled && !part.Bounds.IsEmpty).Aggregate(Bounds.Empty, (all, part) => all.With(part.Bounds));
        var ground = entity.Spatial.OccupiedCells.Select(cell => new Vector3(cell.X + 0.5f, 0, -cell.Y - 0.5f));
        return box.IsEmpty ? [] : (from up in _shares from across in _shares select box.Min + (box.Size * new Vector3(across, up, 0.5f))).Concat(ground);
    }

    private Vector2 Seen(Vector3 place) => World.System<Cameras>().Main!.WorldToScreen(place) is var pixel ? new Vector2(pixel.X, pixel.Y) : default;

    /// <summary>
    /// Null means that the tap arrives. The interface is asked before the park because it lies on
    /// top: a hit there settles the matter either way.
    /// </summary>
    private string? ObstacleAt(Vector2 pixel, object thing)
    {
        var screen = World.System<Screen>();
        if (pixel.X < Margin || pixel.Y < Margin || pixel.X > screen.Width - Margin || pixel.Y > screen.Height - Margin)
            return "it is off the screen";
        if (thing is Vector2)
            return null;
        if (World.System<Interface>().HitsAt(pixel) is [var top, ..])
        {
            // A button's label is tapped through the button.
            var isMeant = thing is SceneObject control && (top.Object.IsWithin(control)
                || (HandlerOf(control) is { } handler && handler == HandlerOf(top.Object) && (control.IsWithin(top.Object) || handler.Get<Selectable>() != null)));
            return isMeant ? null : $"it is covered by {new Target(top.Object)}";
        }
        // No interface element was hit here, so a control with a rectangle can't be reached; a
        // scene object without one is looked for in the park below.
        if (thing is SceneObject { Rect: not null })
            return "it takes no taps there";
        var hits = World.System<Pointers>().Picker.Pick(pixel);
        if (hits.Count == 0)
            return "the park takes no taps";
        var hit = EntityAt(pixel);
        // An entity must be the first one hit. A cell must have no entity in front of it, unless
        // something is dropped there.
        var isReached = thing switch
        {
            GameEntity entity => hit == entity,
            SceneObject place => hits[0].Object.IsWithin(place),
            _ => hit is null || isDrop,
        };
        return isReached ? null : hit is null ? "the tap goes to the ground" : $"it is covered by {new Target(hit)}";
    }
}
