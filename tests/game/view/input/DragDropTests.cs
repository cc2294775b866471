/*
 * Tests dragging a piece of the interface, here bread, into the park and dropping it on an entity.
 * The constructor builds a canvas with the bread and a cursor that carries an icon, on top of a
 * HandPark whose input the DragDropManager shares. Pointer events reach Bread, which passes them
 * on to the manager, and the manager's effects are read from published messages, from the log that
 * Eats writes and from the place of the icon.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.View.Tests;

public sealed class DragDropTests : IDisposable
{
    private readonly HandPark _park = new();

    public DragDropTests()
    {
        _park.Services.RegisterInstance<DragDropManager>(null, new DragDropManager(_park.Input));
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var cursor = new SceneObject("cursor", canvas) { Rect = new UiRect() };
        // The cursor stays inactive until its icon is assigned, so that its component doesn't
        // start without one.
        cursor.SetActive(false);
        var follows = cursor.Add<DragDropCursor>();
        follows.DragDropIcon = new SceneObject("icon", cursor) { Rect = new UiRect() }.Add<Picture>();
        // The icon lies under the finger and would otherwise catch the pointer itself.
        follows.DragDropIcon.CatchesPointer = false;
        cursor.SetActive(true);
        // Anchored to the corner of the canvas, the bread lies at 100, 100, where Drag and the
        // tests press.
        var bread = new SceneObject("bread", canvas) { Rect = new UiRect { SizeDelta = new Vector2(50), AnchorMin = Vector2.Zero, AnchorMax = Vector2.Zero, AnchoredPosition = new Vector2(100) } };
        bread.Add<Picture>();
        bread.Add<Bread>();
        _park.Step();
    }

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Dragged_out_of_the_interface_it_reaches_the_entity_below()
    {
        var log = new List<object>();
        var arrows = _park.Listen<ShowEntityHighlightArrowsMessage>();
        var dropped = _park.Listen<ObjectDroppedMessage>();
        var hungry = _park.Add(100, 100, 1, 1, new Eats(log, true));
        var full = _park.Add(104, 100, 1, 1, new Eats(log, false));
        Drag(_park.PixelOf(100, 100));
        // The first message names those who would take the bread; the second, with nobody in it,
        // clears the arrows after the drop.
        Assert.Equal([hungry], arrows[0].GoodEntities);
        Assert.Empty(arrows[1].GoodEntities);
        Assert.Equal(("bread", hungry), (dropped.Single().DropObject, dropped[0].Entity));
        // ItemBeingDragged is static, so it must be null again after the drop, and the park's own
        // input mode must be back.
        Assert.Equal((null, _park.Hand), (DragDropManager.ItemBeingDragged, _park.Input.GetCurrentInputMode()));

        // Whoever doesn't want it gets it all the same; the ground doesn't.
        Drag(_park.PixelOf(104, 100));
        Drag(_park.PixelOf(110, 104));
        Assert.Equal(["bread", "bread"], log);
        Assert.Same(full, dropped[1].Entity);
        // The view still stands where HandPark put it, so dragging the bread didn't drag the park
        // along.
        Assert.Equal(100.5f, _park.View.Position.X);
    }

    [Fact]
    public void The_picture_follows_the_finger()
    {
        _park.Press(new Vector2(100));
        foreach (var pixel in (Vector2[])[new(200, 300), new(900, 500)])
        {
            _park.MoveTo(pixel);
            // MoveTo has already run a frame; one more lets the cursor catch up with the pointer.
            _park.Step();
            var icon = _park.World.Scenes.FindObject("icon")!;
            Assert.Equal(pixel, _park.World.System<Interface>().ToScreen(new Vector2(icon.Position.X, icon.Position.Y)));
        }
        _park.Lift();
        Assert.Null(_park.World.Scenes.FindObject("cursor"));
    }

    /// <summary>
    /// The stop at 300, 300 gives the drag a frame to begin before the bread gets to the target.
    /// </summary>
    private void Drag(Vector2 to)
    {
        _park.Press(new Vector2(100));
        _park.MoveTo(new Vector2(300));
        _park.MoveTo(to);
        _park.Lift();
    }

    private sealed class Bread : Component, IDragObjectDataProvider, IBeginDrag, IDrag, IEndDrag
    {
        public Sprite? Sprite => null;

        public object DragSource => "bread";

        public SceneObject? DragObjectPosition => null;

        public DragDropControle DragControle { get; } = new("bread") { ShouldScrollAtBorder = false };

        /// <summary>
        /// The manager is looked up at the moment of the event, and the test registers it before
        /// any pointer input.
        /// </summary>
        public void OnBeginDrag(PointerEvent pointer) => ServiceLocator.Get<DragDropManager>().DoDragDrop(this);

        public void OnDrag(PointerEvent pointer) => ServiceLocator.Get<DragDropManager>().OnDrag(pointer);

        public void OnEndDrag(PointerEvent pointer) => ServiceLocator.Get<DragDropManager>().OnEndDrag(pointer);
    }

    /// <summary>
    /// MayDrop gives the fixed answer, while HandleDrop logs whatever comes without asking it. That
    /// is how a test sees a drop reach an entity that had refused.
    /// </summary>
    private sealed class Eats(List<object> log, bool isHungry) : IDragTargetEntityModule, IEntityDropHandler
    {
        public GameEntity Owner { get; set; } = null!;

        public bool MayDrop(object draggedObject) => isHungry;

        public void HandleDrop(object droppedObject) => log.Add(droppedObject);
    }
}
