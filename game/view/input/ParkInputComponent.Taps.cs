/*
 * Turns presses, clicks and drops into calls on the input manager and messages on the bus.
 * OnPointerDown remembers the entity under the pointer, UpdateHoldDown counts in each Update how
 * long it is held, and a long press that fires uses up the click that follows. OnPointerClick
 * drops clicks left over from such a press, from several fingers, from scrolling or from a late
 * second tap, and sends the rest to TapEntity or TapGround. Taps, presses and drops on an entity
 * all pass MayInteractWithEntity first.
 */
using System.Numerics;
using Engine;
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.Villagers;

namespace Tuppets.View;

// Taps, long presses and drops.
public sealed partial class ParkInputComponent : IPointerDown, IPointerUp, IPointerClick, IDrop
{
    private GameEntity? _holdDownEntity;
    private (SceneObject? On, IInputMode? Mode) _tap, _tapBefore;
    private float _currentHoldDownTime;
    private bool _holdDownTriggered;
    private bool _modeAwaitsLift;
    private bool _wasMultiTouch;

    /// <summary>The first half of a double tap has sent somebody off, or has taken a pin away; the second must not open what is there now.</summary>
    public bool IsLateTap => World.System<Pointers>().IsSecondTap && _tap != _tapBefore;

    public void OnPointerDown(PointerEvent pointer)
    {
        _wasMultiTouch |= _input.Touches.Count(touch => touch.IsDown) > 1;
        _CancelCamMover();
        // A long press that went on as a drag ended without a tap, and must not swallow the next one.
        _holdDownTriggered = false;
        if (pointer.Over != null)
            _holdDownEntity = Picker.EntitiesAt(pointer.Position).FirstOrDefault();
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        _holdDownEntity = null;
        if (!_modeAwaitsLift)
            return;
        // Nothing was dragged, so the lift says no more than that what was picked up stays here.
        _modeAwaitsLift = false;
        TapCell(GetCurrentCell());
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!_allowedInput.HasFlag(AllowedInput.Click))
            return;
        // Set once two fingers are down and kept until a click finds at most one touch left. With
        // two fingers, the first lift counts 2 and keeps it, the second counts 1 and clears it;
        // both clicks are dropped.
        if (_wasMultiTouch)
        {
            // Fingers that lift in this frame still count: each of them sends a tap.
            _wasMultiTouch = _input.Touches.Count > 1;
            return;
        }
        if (_holdDownTriggered)
        {
            _holdDownTriggered = false;
            return;
        }
        if (_scrolling || pointer.Over is not { } touched || IsLateTap)
            return;
        // GetCurrentCell also refreshes _currentWorldPos, which WriteGridPosition hands on at the
        // end of TapGround.
        var cell = GetCurrentCell();
        if (Picker.EntitiesAt(pointer.Position) is [var entity, ..])
            TapEntity(entity);
        else
            TapGround(cell, touched, pointer.Hit!.Value);
    }

    public void OnDrop(PointerEvent pointer)
    {
        if (!_allowedInput.HasFlag(AllowedInput.Drop) || DragDropManager.ItemBeingDragged is not { DragSource: { } dropped })
            return;
        var there = Picker.EntitiesAt(pointer.Position);
        // An entity that takes the object goes before one in front of it that refuses. If none
        // takes it, the first still gets the message and its drop handlers; an empty list ends the
        // drop here.
        if ((there.Find(entity => entity.GetModules<IDragTargetEntityModule>().Any(target => target.MayDrop(dropped))) ?? there.FirstOrDefault()) is not { } entity)
            return;
        if (!MayInteractWithEntity(entity))
        {
            DragDropManager.Answer();
            return;
        }
        _bus.Publish(new ObjectDroppedMessage(this, dropped, entity));
        foreach (var handler in entity.GetModules<IEntityDropHandler>().ToArray())
            handler.HandleDrop(dropped);
    }

    /// <summary>
    /// The right side is read before anything is assigned, so the old _tap moves to _tapBefore. If
    /// the first tap on an object changes the mode, the second makes a different pair, and
    /// IsLateTap holds.
    /// </summary>
    private void OnClicking(SceneObject clicked) => (_tapBefore, _tap) = (_tap, (clicked, _inputManager.GetCurrentInputMode()));

    private void UpdateHoldDown()
    {
        if (_holdDownEntity is not { } candidate)
        {
            _currentHoldDownTime = 0;
            return;
        }
        _currentHoldDownTime += World.Time.Delta;
        // While Press is forbidden the time runs on and the candidate stays, so the press fires in
        // the first update that allows it.
        if (_currentHoldDownTime < HoldDownTriggerTime || !_allowedInput.HasFlag(AllowedInput.Press))
            return;
        (_holdDownEntity, _holdDownTriggered) = (null, true);
        // The candidate is cleared and the click used up by now, so a refused press neither
        // repeats nor becomes a tap.
        if (MayInteractWithEntity(candidate))
        {
            var wasFree = _scrollingActive;
            _inputManager.InjectEntityHeldDown(candidate);
            // Only a press during which _scrollingActive went from true to false makes OnPointerUp
            // tap the cell where the pointer lifts.
            _modeAwaitsLift = wasFree && !_scrollingActive;
        }
    }

    private void TapEntity(GameEntity entity)
    {
        if (!MayInteractWithEntity(entity))
            return;
        var spatial = entity.Spatial;
        // Employees can be reached anywhere. For others one unlocked cell is enough: a building on
        // four cells, three of them locked, still counts.
        var reachable = entity.HasModule<EmployeeDataProvider>() || spatial.OccupiedCells.Any(cell => _extensionManager.IsPositionUnlocked(cell.X, cell.Y));
        var center = spatial.CenterCell;
        // Animated entities get no wobble, except animals. It is fetched before the selection,
        // which may remove the entity.
        var wobble = entity.HasModule<IAnimatedModule>() && !entity.HasModule<AnimalDataProvider>() ? null : entity.GetModule<GameEntityWobbleModule>();
        if (reachable || entity.HasModule<IExtensionBuilding>())
            _inputManager.InjectEntitySelected(entity);
        if (!reachable)
            ShowOutOfReach(center);
        // The tap may have taken it out of the park.
        if (wobble != null && Object.AllBelow<GameEntityComponent>().Find(shown => shown.GameEntity == entity)?.Object.Alive() is { } shown)
            wobble.Play(shown);
    }

    private void TapGround(Cell cell, SceneObject touched, PointerHit hit)
    {
        _bus.Publish(new HideContextMenuMessage(this, null));
        if (touched.Get<MoveArrow>() is { } arrow)
            _bus.Publish(new MoveArrowClickedMessage(this, arrow.Direction));
        if (IEmployeeAssignmentInputMode.Waiting != null)
        {
            ShowMarker(hit.Position, "PathGoalSetEffect");
        }
        else
        {
            ShowMarker(hit.Position, "OnClickMarker");
            _bus.Publish(new CloseWarehouseMessage(this));
            if (_inputManager.IsDefaultInputMode() && _instanceManager.IsOwn && IsClosed(cell))
                ShowOutOfReach(cell);
        }
        ToolTipManager.Instance?.HideToolTip();
        TapCell(cell);
        _inputManager.InjectClicked(cell);
        WriteGridPosition();
    }

    private void TapCell(Cell cell)
    {
        _inputManager.InjectDown(cell);
        _inputManager.InjectCurrentCell(cell);
        _inputManager.InjectUp(cell);
    }

    /// <summary>
    /// Cells outside the grid don't count as closed: for X = -1 the pattern fails, and the
    /// extension manager isn't asked.
    /// </summary>
    private bool IsClosed(Cell cell) =>
        cell is { X: >= 0 and < PathNetwork.Width, Y: >= 0 and < PathNetwork.Width } && !_extensionManager.IsPositionUnlocked(cell.X, cell.Y);

    private void ShowOutOfReach(Cell cell) =>
        _bus.Publish(new ShowScrollingMessageMessage(this, Loca.Get("cannot_reach_entity_extend_your_park"), Color.White, cell, default, null));

    private void ShowMarker(Vector3 place, string name) => _bus.Publish(new EffectMessage(this, new PathGoalSetEffect(place, name)));
}
