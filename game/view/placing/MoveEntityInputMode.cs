using System.Collections;
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>
/// The player moves an object of the park: by dragging it, with the arrows around it, or with a tap somewhere else. Good and
/// bad cells are shown all the time; the buttons end it.
/// </summary>
public class MoveEntityInputMode : InputMode, ICommittableInputMode, IPlacementInputMode
{
    private const double HotZoneSqr = 8.01;
    private const int LeastCaveLevel = 3;

    private readonly GameEntity _entity;
    private readonly IPlacableModule _placableModule;
    private readonly bool _discardFirstInvalidMsg;
    private readonly IMessageBus _bus = ServiceLocator.Get<IMessageBus>();
    private readonly MessageSubscriptionToken _token;
    private PlacementButtonProvider? _buttons;
    private IEnumerable<NotPlacableReason>? _invalidReasons;
    private Cell _startCell = Cell.Empty;
    private Cell? _referenceCell;
    private Vector2 _arrowDirection;
    private bool _startFlipped;
    private bool _started;
    private bool _focused;
    private bool _drag;
    private bool _cellSet;

    /// <param name="entity">What is moved.</param>
    /// <param name="drag">The finger is still down, and whatever it does belongs to this mode until it lifts.</param>
    /// <param name="discardFirstInvalidMsg">Don't say at once what is wrong with the first place.</param>
    public MoveEntityInputMode(GameEntity entity, bool drag, bool discardFirstInvalidMsg)
    {
        _entity = entity;
        _drag = drag;
        _discardFirstInvalidMsg = discardFirstInvalidMsg;
        _placableModule = entity.GetModule<IPlacableModule>() ?? throw new ArgumentException("The entity has no rules for its place.", nameof(entity));
        entity.CurrentState = GameEntityState.Placing;
        _token = _bus.Subscribe<MoveArrowClickedMessage>(message => _arrowDirection = message.Direction);
    }

    public override bool ShouldScrollAtBorder => true;

    public override bool EndsOnBack => true;

    public IEnumerable<Cell> OccupiedCells => _entity.Spatial.OccupiedCells;

    public virtual PlacementButtonProvider? ButtonProvider
    {
        set
        {
            _buttons = value;
            // The ground answers in the frame in which the object was picked up.
            if (_started)
            {
                RenewInvalidCells();
                RenewArrows();
            }
        }
    }

    /// <summary>What the player moves.</summary>
    public GameEntity Entity => _entity;

    protected virtual bool MayGoBack => true;

    protected static IEntityManager EntityManager => ServiceLocator.Get<IInstanceManager>().Current.EntityManager;

    protected IPlacableModule PlacableModule => _placableModule;

    protected IMessageBus Bus => _bus;

    /// <summary>The park was given up with everything in it.</summary>
    protected bool IsGone => _entity.Spatial is null;

    /// <summary>None once they are gone.</summary>
    protected PlacementButtonProvider? Buttons => _buttons.Alive();

    public virtual RemovableResult EntityRemoveable() => _entity.GetModule<IRemovable>()?.Removable() ?? RemovableResult.Unremovable;

    public virtual bool CanMoveEntityToCave()
    {
        // The cave keeps only finished stages: one that outlasts its festival would be lost with its materials.
        var isKept = _entity.GetModule<DecorationDataProvider>() is { Data: not null, Template.DecorationType: not DecorationType.TimeSkip }
            || (_entity.GetModule<IEventBuildingModule>() is { IsEventRunning: false } && EntityRemoveable() != RemovableResult.UpgradeRunning);
        return isKept && ServiceLocator.Get<IUserManager>().User.EvoLevel >= LeastCaveLevel;
    }

    public virtual void TellWhyNot()
    {
        foreach (var reason in _invalidReasons ?? [])
            _bus.Publish(ShowScrollingMessageMessage.AtPointer(this, Loca.Get(reason.Display)));
    }

    public override void Start()
    {
        _started = true;
        (_startCell, _startFlipped) = (_entity.Spatial.Cell, _entity.Spatial.Flipped);
        ServiceLocator.Get<ICoroutineStarter>().StartCoroutine(WaitForPostStart());
        _bus.Publish(new MoveEntityStartedMessage(this, _entity));
    }

    public override bool IsHotZone(Cell cell) => _drag || _entity.Spatial.OccupiedCells.Any(occupied => occupied.DistanceSqr(cell) <= HotZoneSqr);

    /// <summary>The finger has taken hold of its walls or roof, which rise over other cells: it has it until it lifts.</summary>
    public void Grab() => _drag = true;

    public override void SetDown(bool down, Cell cell)
    {
        _drag &= down;
        if (down)
        {
            if (IsHotZone(cell))
                _referenceCell = cell;
            return;
        }
        _referenceCell = null;
        if (!_cellSet)
            OnCurrentCellSet(cell, true);
        ShowMessages(cell);
    }

    /// <summary>A tap on something else means the ground on which that stands; it is told there what is in the way.</summary>
    public override void OnEntitySelected(GameEntity entity)
    {
        if (entity == _entity)
            return;
        var (input, cell) = (ServiceLocator.Get<IInputManager>(), entity.Spatial.CenterCell);
        input.InjectDown(cell);
        // Also right beside it nothing has been taken hold of.
        _referenceCell = null;
        input.InjectCurrentCell(cell);
        input.InjectUp(cell);
    }

    public virtual void Flip()
    {
        _entity.Spatial.Flip();
        MoveTo(_entity.Spatial.Cell);
        RenewInvalidCells();
        RenewArrows();
        ShowMessages(_entity.Spatial.Cell);
    }

    protected override void OnCurrentCellSet(Cell? cell, bool changed)
    {
        if (!_started || cell == null)
            return;
        var target = cell;
        if (_arrowDirection != Vector2.Zero)
        {
            target = _entity.Spatial.Cell.Translated((int)_arrowDirection.X, (int)_arrowDirection.Y, 0);
            (_referenceCell, _arrowDirection) = (null, Vector2.Zero);
        }
        else if (_referenceCell is { } reference)
        {
            target = _entity.Spatial.Cell.Translated(cell.X - reference.X, cell.Y - reference.Y, 0);
            _referenceCell = cell;
        }
        MoveTo(target);
        RenewInvalidCells();
        RenewArrows();
        _cellSet = true;
    }

    protected virtual void PostStart()
    {
        var input = ServiceLocator.Get<IInputManager>();
        (input.HandledTouchX, input.HandledTouchY) = (_entity.Spatial.Cell.X, _entity.Spatial.Cell.Y);
        RenewInvalidCells();
        RenewArrows();
        if (!_drag && !_discardFirstInvalidMsg)
            ShowMessages(_entity.Spatial.Cell);
    }

    protected virtual void RenewInvalidCells()
    {
        if (Buttons is not { } buttons)
            return;
        if (_placableModule.GetValidAreaCells() is { } area)
            ShowArea([.. area]);
        var invalid = FindInvalidCells();
        buttons.ConfirmEnabled = invalid.Length == 0;
        _bus.Publish(new ShowValidCellsMessage(this, _placableModule.GetValidCells(invalid)));
        _bus.Publish(new ShowInvalidCellsMessage(this, invalid));
    }

    /// <summary>The cells on which the object may not stay; their reasons are told when the finger lifts.</summary>
    protected Cell[] FindInvalidCells()
    {
        var invalid = _placableModule.GetInvalidCells(out var reasons);
        // What stood there may go back, also to ground on which nothing new may be put.
        if (MayGoBack && _entity.Spatial.Cell == _startCell && _entity.Spatial.Flipped == _startFlipped)
            (invalid, reasons) = ([], []);
        _invalidReasons = reasons;
        return [.. invalid.Distinct()];
    }

    protected override void CommitInternal()
    {
        _entity.GetModule<IGameEntityDataProvider>()!.CommitUpdate(false);
        _entity.CurrentState = GameEntityState.Default;
        _placableModule.PlacementCommit();
        _bus.Publish(new GameEntityMovedMessage(this, _entity, _startCell, _entity.Spatial.Cell));
    }

    protected override void CancelInternal()
    {
        if (IsGone)
            return;
        if (_entity.Spatial.Cell != _startCell)
            _entity.Spatial.MoveTo(_startCell);
        if (_entity.Spatial.Flipped != _startFlipped)
            _entity.Spatial.Flip();
        _entity.CurrentState = GameEntityState.Default;
        _placableModule.PlacementCanceled();
    }

    protected override void CleanUp()
    {
        _started = false;
        _focused = false;
        _token.Dispose();
        _bus.Publish(new ShowInvalidCellsMessage(this, []));
        _bus.Publish(new ShowValidCellsMessage(this, []));
        _bus.Publish(new ShowValidAreaCellsMessage(this, []));
        _bus.Publish(new ShowMoveArrowsMessage(this, [], ShowMoveArrowsMessage.Direction.None));
    }

    private IEnumerator WaitForPostStart()
    {
        yield return Wait.EndOfFrame;
        if (_started)
            PostStart();
    }

    private void ShowArea(Cell[] area)
    {
        _bus.Publish(new ShowValidAreaCellsMessage(this, area));
        if (!_focused && area is [var first, ..])
        {
            _focused = true;
            _entity.Spatial.MoveTo(first);
            _bus.Publish(new FocusMessage(first, this, true));
        }
    }

    private void MoveTo(Cell cell) => _entity.Spatial.MoveTo(Cell.GetCell(Math.Max(0, cell.X), Math.Max(0, cell.Y), 0));

    private void ShowMessages(Cell cell)
    {
        foreach (var reason in _invalidReasons ?? [])
            _bus.Publish(new ShowScrollingMessageMessage(this, Loca.Get(reason.Display), Color.White, cell, Vector2.Zero, null));
    }

    /// <summary>Arrows lead only to where nothing stands in the way.</summary>
    private void RenewArrows()
    {
        var bounds = _entity.Spatial.OccupiedCells.Bounds;
        var entities = EntityManager;
        var free = ShowMoveArrowsMessage.Direction.None;
        void Look(ShowMoveArrowsMessage.Direction direction, int x, int y, int width, int height)
        {
            if (!FreeGround.Any(new Rectangle2D(x, y, width, height, 0, 1), cell => FreeGround.IsOccupied(cell, entities)))
                free |= direction;
        }
        Look(ShowMoveArrowsMessage.Direction.North, bounds.X, bounds.Y - 1, bounds.Width, 1);
        Look(ShowMoveArrowsMessage.Direction.South, bounds.X, bounds.Y2, bounds.Width, 1);
        Look(ShowMoveArrowsMessage.Direction.West, bounds.X - 1, bounds.Y, 1, bounds.Height);
        Look(ShowMoveArrowsMessage.Direction.East, bounds.X2, bounds.Y, 1, bounds.Height);
        _bus.Publish(new ShowMoveArrowsMessage(this, _entity.Spatial.OccupiedCells, free));
    }
}
