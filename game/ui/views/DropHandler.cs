using Engine;
using Tuppets.View;

namespace Tuppets.Ui;

/// <summary>Takes things of one class that are dragged here.</summary>
public abstract class DropHandler<T> : Component, IDrop, IPointerEnter, IPointerExit
    where T : class
{
    /// <summary>Names the operation that gets what is dropped.</summary>
    public BubblingAction? Action { get; set; }

    /// <summary>Shown while something lies above that may be dropped.</summary>
    public SceneObject? DragDropHighlighting { get; set; }

    /// <summary>What may be dropped here, while the player holds it.</summary>
    protected T? Dragged => DragDropManager.ItemBeingDragged?.DragSource is T dragged && MayDrop(dragged) ? dragged : null;

    public virtual void OnDrop(PointerEvent pointer)
    {
        if (Dragged is not { } dropped)
            return;
        DragDropManager.Answer();
        InternalDrop(pointer, dropped);
    }

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        if (Dragged is { } dropped)
            InternalPointerEnter(pointer, dropped);
    }

    public virtual void OnPointerExit(PointerEvent pointer) => InternalPointerExit(pointer);

    protected override void Awake() => DragDropHighlighting?.SetActive(false);

    // A mouse stays where the drag has ended.
    protected override void Update()
    {
        if (DragDropHighlighting is { ActiveSelf: true } && DragDropManager.ItemBeingDragged == null)
            DragDropHighlighting.SetActive(false);
    }

    protected virtual void InternalDrop(PointerEvent eventData, T droppedObject) => Action?.Invoke(Action.functionName, droppedObject);

    protected virtual void InternalPointerEnter(PointerEvent eventData, T droppedObject) => DragDropHighlighting?.SetActive(true);

    protected virtual bool MayDrop(T droppedObject) => true;

    protected virtual void InternalPointerExit(PointerEvent eventData) => DragDropHighlighting?.SetActive(false);
}
