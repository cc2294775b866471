using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.Animals;
using Tuppets.Buildings;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Takes the view to where the player is wanted next, unless that is well in sight already.</summary>
public static class ViewLead
{
    private const float ArrowSeconds = 3;

    private static readonly Vector3 _arrowOffset = new(0, 160, 0);

    // What the display leaves free, in parts of the screen.
    private static readonly Area _clear = new(0.15f, 0.22f, 0.7f, 0.56f);

    /// <summary>Takes the view to a thing and points at it for a moment.</summary>
    public static void PointOut(GameEntity entity, object sender, IMessageBus bus)
    {
        bus.Publish(new FocusMessage(entity.Spatial.CenterCell, sender, true));
        bus.Publish(new ShowEntityHighlightArrowsMessage(sender, [entity], [], [], _arrowOffset, entity.HasModule<AnimalDataProvider>(), ArrowSeconds));
    }

    /// <summary>Shows there also what is under way, or waits to be collected.</summary>
    public static void PointOutWork(GameEntity entity, object sender, IMessageBus bus)
    {
        PointOut(entity, sender, bus);
        // Of a finished stage only the tick is left, and a window would hide it.
        if (entity.GetModule<UpgradeModule>() is { Active: true } stage)
            stage.EntityClicked(true);
        else
            _ = entity.GetModules<IEntityClickedModule>().FirstOrDefault(module => module.EntityClicked(true));
    }

    public static void To(GameEntity entity, object sender) => ToNearest([entity], sender);

    /// <summary>One of them in sight is enough.</summary>
    public static void ToNearest(IEnumerable<GameEntity> entities, object sender)
    {
        if (World.Current.System<Cameras>().Main is not { } camera)
            return;
        var cells = entities.Select(entity => entity.Spatial.CenterCell).ToArray();
        var middle = ParkInputComponent.Instance?.GetCurrentWorldViewPosition() ?? Vector3.Zero;
        if (cells.Length > 0 && !Array.Exists(cells, cell => IsClear(camera, cell)))
            ServiceLocator.Get<IMessageBus>().Publish(new FocusMessage(cells.MinBy(cell => Vector3.DistanceSquared(WalkingGround.CenterOf(cell), middle))!, sender, true));
    }

    private static bool IsClear(Camera camera, Cell cell) => camera.WorldToViewport(WalkingGround.CenterOf(cell)) is { Z: > 0 } seen && _clear.Contains(new Vector2(seen.X, seen.Y));
}
