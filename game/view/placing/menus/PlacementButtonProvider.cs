/*
 * Shows, hides and answers the buttons beside an entity while an input mode places it.
 * OnInputModeChanged chooses the buttons anew at each change of mode and hides everything while
 * the mode is no ICommittableInputMode. A tap ends the mode with Commit or Cancel, turns the
 * entity, or opens a question through Ask, which cancels the mode before it acts.
 * GetWorldPosition, Top and Subject tell the base class where to stand; they read
 * _placementInputMode, _entity and _turned. The entity comes from MoveEntityStartedMessage and the
 * mode from the input manager, so two separate events set them.
 */
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.View;

/// <summary>The buttons beside something that is being placed: yes, no, turn it, take it away.</summary>
public sealed class PlacementButtonProvider : StandsAboveObject, IViewModel
{
    private const float QuarterTurn = 90;

    public PlacementButton CancelButton = null!;
    public PlacementButton ConfirmButton = null!;
    public PlacementButton RotateButton = null!;
    public PlacementButton RemoveButton = null!;
    public PlacementButton MoveCaveButton = null!;
    public PlacementButton ConfirmBuyButton = null!;

    private IInputManager _input = null!;
    private IMessageBus _bus = null!;
    private MessageSubscriptionToken? _subscription;
    private IPlacementInputMode? _placementInputMode;
    private GameEntity? _entity;
    /// <summary>
    /// The cell, ground point and top from just before a turn. They count only while the entity is
    /// still in that cell, and a change of mode drops them.
    /// </summary>
    private (Cell Cell, Vector3 Ground, Vector3? Top)? _turned;

    /// <summary>What is placed may stay where it is.</summary>
    public bool ConfirmEnabled { get; set; }

    public void Show() => Object.SetActive(true);

    public void Hide() => Object.SetActive(false);

    public void CancelInputMode() => _input.StopInputMode(InputModeStop.Cancel);

    public void ConfirmInputMode() => _input.StopInputMode(InputModeStop.Commit);

    public void BuyConfirm() => _input.StopInputMode(InputModeStop.Commit);

    /// <summary>Both buttons that confirm call this as well.</summary>
    public void TellWhyNot()
    {
        // Speaks only while confirming is not allowed, so a confirm button can call it on each tap
        // without a message after a valid one.
        if (!ConfirmEnabled)
            (_input.GetCurrentInputMode() as ICommittableInputMode)?.TellWhyNot();
    }

    public void Rotate()
    {
        // The anchor has to be taken before the mode turns the entity, since the occupied cells
        // change with the turn. At a second turn in the same cell, GetWorldPosition and Top
        // already answer with the first anchor, so the same values are stored again and the
        // buttons stay put.
        if (_entity is { } entity)
            _turned = (entity.Spatial.Cell, GetWorldPosition(), Top);
        (_input.GetCurrentInputMode() as IRotationInputMode)?.Rotate(QuarterTurn);
    }

    public void MoveCave() => Ask("move_decoration_cave_popup_content", "move_decoration_cave_popup_title", "menu/cave", entity =>
    {
        // Each module is looked for by itself; an entity with neither stays where the cancelled
        // mode left it.
        var cave = ServiceLocator.Get<IContainerManager>();
        if (entity.GetModule<DecorationDataProvider>() is { } decoration)
            cave.MoveDecoToCave(decoration);
        if (entity.GetModule<BuildingDataProvider>() is { } building)
            cave.MoveBuildingToCave(building);
    });

    public new void Remove()
    {
        if (_input.GetCurrentInputMode() is not ICommittableInputMode mode)
            return;
        // The pattern catches any result but Removable in reason, and its name in lower case ends
        // the text key: Unremovable gives "removable_reason_unremovable".
        if (mode.EntityRemoveable() is not RemovableResult.Removable and var reason)
        {
            var text = Loca.Get("removable_reason_" + reason.ToString().ToLowerInvariant());
            _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, text, Loca.Get("not_removable"), NotificationIcons.ERROR));
            return;
        }
        Ask("remove_decoration_popup_content", "remove_decoration_popup_title", NotificationIcons.TRASH, entity =>
        {
            // Something may have begun there while the question was open.
            if (entity.GetModule<IRemovable>()?.Removable() == RemovableResult.Removable)
                entity.GetModule<IGameEntityDataProvider>()?.CommitEntityRemoval();
        });
    }

    // Whoever turns it once more finds the button where the finger is, until it is carried on.
    private (Cell Cell, Vector3 Ground, Vector3? Top)? Turned => _turned is { } turned && turned.Cell == _entity?.Spatial.Cell ? turned : null;

    /// <summary>
    /// For ground 2 wide and 4 deep the top moves (4 - 2) / 2 = 1 further along Z. If the base has
    /// no top, the sum is null as well.
    /// </summary>
    protected override Vector3? Top => Turned is { } turned ? turned.Top : base.Top + new Vector3(0, 0, Deep is { } ground ? (ground.Height - ground.Width) / 2f : 0);

    protected override Area Subject
    {
        get
        {
            var seen = base.Subject;
            if (Deep is not { } ground || CameraComponent?.mainCamera is not { } camera)
                return seen;
            // The right edge as if the depth lay sideways from the same left side: with X 10,
            // width 2 and height 4 it is at 14, not 12. Ground Y becomes negative Z in the world,
            // and the viewport fraction times the canvas width gives units of the interface.
            var right = camera.WorldToViewport(new Vector3(ground.X + ground.Height, 0, -ground.Y)).X * CanvasSize.X;
            return seen with { Width = MathF.Max(seen.Width, right - seen.X) };
        }
    }

    // What points away from the player lies further back once it is turned, and reaches further to the right: the buttons leave it free there, too.
    private Rectangle2D? Deep =>
        _placementInputMode is IRotationInputMode && _entity?.Spatial?.OccupiedCells.Bounds is { } ground && ground.Height > ground.Width ? ground : null;

    protected override void OnAwake()
    {
        base.OnAwake();
        _input = ServiceLocator.Get<IInputManager>();
        _bus = ServiceLocator.Get<IMessageBus>();
        // Both subscriptions last until OnDestroyed, not just while the object is active: it hides
        // itself below, and only a change of mode brings it back.
        _input.OnInputModeChanged += OnInputModeChanged;
        _subscription = _bus.Subscribe<MoveEntityStartedMessage>(message => _entity = message.GameEntity);
        Hide();
    }

    protected override void OnDestroyed()
    {
        _input.OnInputModeChanged -= OnInputModeChanged;
        _subscription?.Dispose();
    }

    protected override void Update()
    {
        // ConfirmEnabled is a plain property that others set, so it is carried over to the buttons
        // every frame. Both get it, whichever of them is seen.
        ConfirmButton.isEnabled = ConfirmEnabled;
        ConfirmBuyButton.isEnabled = ConfirmEnabled;
    }

    /// <summary>
    /// First the anchor of a turn, then the middle of the cells that the mode occupies, and without
    /// those the point last touched, with its Y as negative Z.
    /// </summary>
    protected override Vector3 GetWorldPosition() => Turned is { } turned ? turned.Ground
        : _placementInputMode?.OccupiedCells is CellSet cells ? cells.MiddleAt(0) : new Vector3(_input.HandledTouchX, 0, -_input.HandledTouchY);

    private void OnInputModeChanged(object? sender, EventArgs arguments)
    {
        _turned = null;
        var current = _input.GetCurrentInputMode();
        _placementInputMode = current as IPlacementInputMode;
        if (current is not ICommittableInputMode mode)
        {
            Hide();
            return;
        }
        // All start switched off, as the mode before may have left some on; MoveCaveButton is
        // switched off nowhere else.
        foreach (var button in (PlacementButton[])[RotateButton, RemoveButton, MoveCaveButton, ConfirmBuyButton])
            button.Object.SetActive(false);
        Show();
        RotateButton.Object.SetActive(mode is IRotationInputMode);
        // What is turned keeps its left side, and reaches further to the right.
        Room.IsLeftFirst = mode is IRotationInputMode;
        mode.ButtonProvider = this;
        var removable = mode.EntityRemoveable();
        // Unremovable hides the button. Any other refusal leaves it visible in its disabled
        // colour, because Remove can then tell the reason.
        RemoveButton.Object.SetActive(removable != RemovableResult.Unremovable);
        RemoveButton.ToggleColor(removable == RemovableResult.Removable);
        // The cave takes the place of the bin, whatever was decided about removal above, so the
        // two are not offered together.
        if (mode.CanMoveEntityToCave())
        {
            RemoveButton.Object.SetActive(false);
            MoveCaveButton.Object.SetActive(true);
        }
        // Just one of the two confirm buttons is shown, and both end the mode with Commit.
        var isPaid = mode is MoveMaterialSupplierInputMode;
        ConfirmBuyButton.Object.SetActive(isPaid);
        ConfirmButton.Object.SetActive(!isPaid);
        CancelButton.Object.SetActive(true);
    }

    /// <summary>After a yes the object goes back to where it was, and then whatever was asked for happens to it.</summary>
    private void Ask(string content, string title, string icon, Action<GameEntity> agreed) =>
        _bus.Publish<ShowPopupMessage>(new ShowTextMessageYesNo(this, Loca.Get(content), Loca.Get(title), icon, _ =>
        {
            // Cancelling comes first, so that agreed works on an entity that is no longer being
            // carried. OnInputModeChanged leaves _entity alone, which is why it can still be read
            // afterwards.
            _input.StopInputMode(InputModeStop.Cancel);
            if (_entity is { } entity)
                agreed(entity);
        }));
}
