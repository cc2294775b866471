using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Brings things out of the interface into the park: the player drags them onto whoever shall have them.</summary>
public sealed class DragDropManager(IInputManager inputManager)
{
    [ThreadStatic]
    private static IDragObjectDataProvider? _itemBeingDragged;

    [ThreadStatic]
    private static bool _isAnswered;

    private DragDropCursor? _cursor;

    /// <summary>From the start of a drag to its end, so that a drop still finds it.</summary>
    public static IDragObjectDataProvider? ItemBeingDragged => _itemBeingDragged;

    public IInputManager InputManager => inputManager;

    /// <summary>For whoever takes what is dropped, or tells the player why not. Anybody else's drop was missed.</summary>
    public static void Answer() => _isAnswered = true;

    public void RegisterCursor(DragDropCursor cursor) => _cursor = cursor;

    public void DoDragDrop(IDragObjectDataProvider provider)
    {
        if (provider.DragSource is { } source)
        {
            (_itemBeingDragged, _isAnswered) = (provider, false);
            StartInputMode(source, provider.Sprite, provider.DragControle);
        }
    }

    public void StartInputMode(object draggedObject, Sprite? sprite, DragDropControle? controle)
    {
        var cursor = _cursor.Alive();
        cursor?.DragDropIcon.Sprite = sprite;
        inputManager.StartInputMode(new DragDropDragMode(this, cursor, controle ?? new DragDropControle(draggedObject)));
    }

    public void OnBeginDrag(PointerEvent eventData)
    {
    }

    /// <summary>The park follows a drag that began in the interface like one of its own.</summary>
    public void OnDrag(PointerEvent eventData)
    {
        if (_itemBeingDragged != null)
            ParkInputComponent.Instance?.OnDrag(eventData);
    }

    public void OnEndDrag(PointerEvent eventData)
    {
        if (_itemBeingDragged is not { } item)
            return;
        ParkInputComponent.Instance?.OnEndDrag(eventData);
        _itemBeingDragged = null;
        if (!_isAnswered && item.DragSource is { } source)
            ServiceLocator.Get<IMessageBus>().Publish(new DropMissedMessage(this, source));
    }

    /// <summary>Ends the drag of a view that is no longer shown; nothing is dropped.</summary>
    public void Abandon(IDragObjectDataProvider provider)
    {
        if (_itemBeingDragged == null || _itemBeingDragged != provider)
            return;
        _itemBeingDragged = null;
        if (inputManager.GetCurrentInputMode() is DragDropDragMode)
            inputManager.StopInputMode(InputModeStop.Cancel);
    }

    public void ResetCursor() => _cursor.Alive()?.Hide();
}
