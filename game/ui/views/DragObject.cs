using Engine;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Ui;

/// <summary>Lets the player drag what its object shows out of the interface.</summary>
public class DragObject : Component, IBeginDrag, IDrag, IEndDrag
{
    private DragDropManager _manager = null!;
    private IDragObjectDataProvider _data = null!;

    public void OnBeginDrag(PointerEvent pointer)
    {
        _manager.DoDragDrop(_data);
        InternalBeginDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        _manager.OnDrag(pointer);
        InternalDrag(pointer);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        _manager.OnEndDrag(pointer);
        InternalEndDrag(pointer);
    }

    protected override void Awake()
    {
        _manager = ServiceLocator.Get<DragDropManager>();
        _data = Get<IDragObjectDataProvider>() ?? GetAbove<IDragObjectDataProvider>()
            ?? throw new InvalidOperationException("no IDragObjectDataProvider found on gameObject with DragObject component");
    }

    // Nobody would hear of the end of its drag any more. When the game ends, nobody is left to tell.
    protected override void OnDisable()
    {
        if (ServiceLocator.Instance is not null)
            _manager?.Abandon(_data);
    }

    protected virtual void InternalBeginDrag(PointerEvent pointer)
    {
    }

    protected virtual void InternalDrag(PointerEvent pointer)
    {
    }

    protected virtual void InternalEndDrag(PointerEvent pointer)
    {
    }
}
