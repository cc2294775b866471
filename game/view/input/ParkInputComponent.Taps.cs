using System.Numerics;
using Engine;
using Tuppets.Agents;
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
            _holdDownEntity = GetEntity(pointer)?.GameEntity;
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
        var cell = GetCurrentCell();
        if (FindTapped(pointer) is { GameEntity: { } entity } shown)
            TapEntity(entity, shown.Object);
        else
            TapGround(cell, touched, pointer.Hit!.Value);
    }

    /// <summary>An arrow and whoever has it go before the others in a crowd, unless the tap is nearer to the middle of somebody behind.</summary>
    /// <param name="pixel">Where the tap goes.</param>
    /// <param name="seen">What is seen of the park there.</param>
    public GameEntity? FindMeant(Vector2 pixel, GameEntity? seen)
    {
        if (!EntityHighlightRenderComponent.Places.Any())
            return seen;
        var (target, away) = World.System<Pointers>().Picker.Pick(pixel).Select(hit => FindEntityComponent(hit.Object)?.GameEntity).OfType<GameEntity>()
            .Where(entity => entity != seen && EntityHighlightRenderComponent.PointsAt(entity)).Select(entity => (entity, AwayFrom(entity)))
            .Append(EntityHighlightRenderComponent.FindTargetAt(pixel) ?? (null!, float.PositiveInfinity)).MinBy(meant => meant.Item2);
        return target == null || AwayFrom(seen) < away ? seen : target;

        float AwayFrom(GameEntity? entity)
        {
            if (entity?.HasModule<AgentModule>() != true || entity.Picture() is not { } picture)
                return float.PositiveInfinity;
            var middle = MainCamera.WorldToScreen(ParkPicker.MiddleOf(picture));
            return Vector2.Distance(new Vector2(middle.X, middle.Y), pixel);
        }
    }

    public void OnDrop(PointerEvent pointer)
    {
        if (!_allowedInput.HasFlag(AllowedInput.Drop) || DragDropManager.ItemBeingDragged is not { DragSource: { } dropped })
            return;
        if (GetDropTarget(pointer, dropped) is not { } entity)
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

    private void OnClicking(SceneObject clicked) => (_tapBefore, _tap) = (_tap, (clicked, _inputManager.GetCurrentInputMode()));

    private static GameEntityComponent? FindEntityComponent(SceneObject? place) => place?.Get<GameEntityComponent>() ?? place?.GetAbove<GameEntityComponent>();

    private void UpdateHoldDown()
    {
        if (_holdDownEntity is not { } candidate)
        {
            _currentHoldDownTime = 0;
            return;
        }
        _currentHoldDownTime += World.Time.Delta;
        if (_currentHoldDownTime < HoldDownTriggerTime || !_allowedInput.HasFlag(AllowedInput.Press))
            return;
        (_holdDownEntity, _holdDownTriggered) = (null, true);
        if (MayInteractWithEntity(candidate))
        {
            var wasFree = _scrollingActive;
            _inputManager.InjectEntityHeldDown(candidate);
            _modeAwaitsLift = wasFree && !_scrollingActive;
        }
    }

    private GameEntityComponent? FindTapped(PointerEvent pointer)
    {
        var seen = GetEntity(pointer);
        var meant = FindMeant(pointer.Position, seen?.GameEntity);
        return meant == seen?.GameEntity ? seen : Object.AllBelow<GameEntityComponent>().Find(shown => shown.GameEntity == meant) ?? seen;
    }

    /// <summary>The entity that is seen there. Creatures go before everything else, even when something hides them.</summary>
    private GameEntityComponent? GetEntity(PointerEvent pointer)
    {
        if (FindEntityComponent(pointer.Over) is not { } found)
            return null;
        foreach (var hit in World.System<Pointers>().Picker.Pick(pointer.Position))
        {
            if (FindEntityComponent(hit.Object) is { GameEntity: { } entity } creature && entity.HasModule<AgentModule>())
                found = creature;
        }
        return found;
    }

    /// <summary>Whoever has an arrow for it goes before what hides him; so does a villager who will say why he can't take it.</summary>
    private GameEntity? GetDropTarget(PointerEvent pointer, object dropped)
    {
        var hit = World.System<Pointers>().Picker.Pick(pointer.Position).Select(hit => FindEntityComponent(hit.Object)?.GameEntity).OfType<GameEntity>().ToList();
        return hit.Find(entity => entity.GetModules<IDragTargetEntityModule>().Any(target => target.MayDrop(dropped))) ?? GetEntity(pointer)?.GameEntity ?? hit.FirstOrDefault();
    }

    private void TapEntity(GameEntity entity, SceneObject shown)
    {
        if (!MayInteractWithEntity(entity))
            return;
        var spatial = entity.Spatial;
        var reachable = entity.HasModule<EmployeeDataProvider>() || spatial.OccupiedCells.Any(cell => _extensionManager.IsPositionUnlocked(cell.X, cell.Y));
        var center = spatial.CenterCell;
        var wobble = entity.HasModule<IAnimatedModule>() && !entity.HasModule<AnimalDataProvider>() ? null : entity.GetModule<GameEntityWobbleModule>();
        if (reachable || entity.HasModule<IExtensionBuilding>())
            _inputManager.InjectEntitySelected(entity);
        if (!reachable)
            ShowOutOfReach(center);
        // The tap may have taken it out of the park.
        if (shown.Alive() != null)
            wobble?.Play(shown);
    }

    private void TapGround(Cell cell, SceneObject touched, PointerHit hit)
    {
        _bus.Publish(new HideContextMenuMessage(this, null));
        if (touched.Get<MoveArrow>() is { } arrow)
            _bus.Publish(new MoveArrowClickedMessage(this, arrow.Direction));
        if (_inputManager.GetCurrentInputMode() is IEmployeeAssignmentInputMode)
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

    private bool IsClosed(Cell cell) =>
        cell is { X: >= 0 and < PathNetwork.Width, Y: >= 0 and < PathNetwork.Width } && !_extensionManager.IsPositionUnlocked(cell.X, cell.Y);

    private void ShowOutOfReach(Cell cell) =>
        _bus.Publish(new ShowScrollingMessageMessage(this, Loca.Get("cannot_reach_entity_extend_your_park"), Color.White, cell, default, null));

    private void ShowMarker(Vector3 place, string name) => _bus.Publish(new EffectMessage(this, new PathGoalSetEffect(place, name)));
}
