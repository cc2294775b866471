/*
 * Takes taps and long presses as an input mode: a tap on the ground hides the context menu, while
 * taps and presses on an entity go to its modules.
 */
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

// What happens to taps and presses while no other input mode runs.
public sealed partial class ParkInputComponent : IInputMode
{
    /// <summary>
    /// While true, OnBeginDrag lets a drag that the input manager handles go on to move the view.
    /// </summary>
    private bool _scrollingActive;

    public bool ShouldScrollAtBorder => false;

    void IInputMode.Start() => _scrollingActive = true;

    public void Commit() => _scrollingActive = false;

    public void Cancel() => _scrollingActive = false;

    public void SetCurrentCell(Cell? cell)
    {
    }

    public void SetDown(bool down, Cell cell)
    {
    }

    public void OnClicked(Cell cell) => _bus.Publish(new HideContextMenuMessage(this, null));

    public void OnEntitySelected(GameEntity entity)
    {
        if (!_scrollingActive)
            return;
        var ownPark = _instanceManager.IsOwn;
        // The search itself runs the modules and stops at the first true, so later ones get no
        // call.
        var handler = entity.GetModules<IEntityClickedModule>().FirstOrDefault(module => module.EntityClicked(ownPark));
        if (handler is { AvoidContextMenuWhenHandled: false })
            _bus.Publish(new ShowContextMenuMessage(this, handler.ContextMenu, entity, null));
        // Published even when no module handled the tap.
        _bus.Publish(new GameEntitySelectedMessage(this, entity));
    }

    public void OnEntityHeldDown(GameEntity entity)
    {
        if (_instanceManager.Current.IsOwn)
            _ = entity.GetModules<IEntityHoldDownModule>().FirstOrDefault(module => module.EntityHeldDown());
    }

    public bool IsHotZone(Cell cell) => true;
}
