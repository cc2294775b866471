using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;

namespace Tuppets.View;

/// <summary>
/// The player's hand in the park. It stands above everything that is shown there, gets what the pointer does to it, and
/// makes taps, long presses, drags and drops out of that. While nothing else is going on it is also the one who reacts.
/// </summary>
public sealed partial class ParkInputComponent : Component, IWorldPositionProvider
{
    private const float HoldDownTriggerTime = 0.5f;

    public CameraComponent CameraComponent = null!;

    [ThreadStatic]
    private static ParkInputComponent? _instance;

    private readonly InteractionFilter _filter = new();
    private readonly List<MessageSubscriptionToken> _subscriptions = [];
    private IInputManager _inputManager = null!;
    private IInstanceManager _instanceManager = null!;
    private IExtensionManager _extensionManager = null!;
    private IMessageBus _bus = null!;
    private InputState _input = null!;
    private AllowedInput _allowedInput = AllowedInput.All;
    private Ray _currentRay;
    private Vector3 _currentWorldPos;

    public static ParkInputComponent? Instance => _instance.Alive();

    /// <summary>Tells whom a tap means.</summary>
    public ParkPicker Picker { get; private set; } = null!;

    public Camera MainCamera => CameraComponent.mainCamera;

    /// <summary>What is moved to move the view.</summary>
    public SceneObject MainCameraParentTransform => MainCamera.Object.Parent!;

    [NotCopied]
    public Vector3 MainCameraParentTransformLocalPosition
    {
        get => MainCameraParentTransform.LocalPosition;
        set => MainCameraParentTransform.LocalPosition = value;
    }

    /// <summary>Where the player points: the finger that holds something, else the first, else the mouse.</summary>
    private Vector2 PointerPosition
    {
        get
        {
            foreach (var touch in _input.Touches)
            {
                if (touch.Finger == _modePointer)
                    return touch.Position;
            }
            return _input.Touches is [var first, ..] ? first.Position : _input.Mouse;
        }
    }

    /// <summary>The cell under the pointer.</summary>
    public Cell GetCurrentCell() => GetCellAt(PointerPosition);

    /// <summary>The ground in the middle of the screen.</summary>
    public Vector3 GetCurrentWorldViewPosition() => MainCamera.ViewportPointToRay(new Vector2(0.5f)).OnLevel() ?? Vector3.Zero;

    public Cell GetCurrentWorldViewCell()
    {
        var middle = GetCurrentWorldViewPosition();
        return Cell.GetCell((int)middle.X, (int)-middle.Z, 0);
    }

    /// <summary>Whether the tutorial lets the player touch it. If not, its hint stirs to show what it wants instead.</summary>
    public bool MayInteractWithEntity(GameEntity entity)
    {
        if (_filter.Accepts(entity))
            return true;
        _bus.Publish(new AnimateHintMessage(this));
        return false;
    }

    public void OnDoubleClick()
    {
        if (!_allowedInput.HasFlag(AllowedInput.Click))
            return;
        var cell = GetCurrentCell();
        if (_inputManager.Handles(cell))
            _inputManager.InjectDoubleClick(cell);
        WriteGridPosition();
    }

    /// <summary>Tells the current mode where the pointer is, although it hasn't moved.</summary>
    public void ForceCurrentCellUpdate()
    {
        var cell = GetCurrentCell();
        if (_inputManager.Handles(cell))
            _inputManager.InjectCurrentCell(cell);
    }

    protected override void Awake()
    {
        _instance = this;
        _input = World.System<InputState>();
        World.System<Pointers>().Picker = Picker = new ParkPicker(this);
        World.System<Pointers>().Clicking += OnClicking;
        _instanceManager = ServiceLocator.Get<IInstanceManager>();
        _inputManager = ServiceLocator.Get<IInputManager>();
        _inputManager.DefaultInputMode = this;
        _inputManager.StopInputMode(InputModeStop.Cancel);
        _inputManager.WorldView = this;
        _bus = ServiceLocator.Get<IMessageBus>();
        _subscriptions.AddRange(
        [
            _bus.Subscribe<FocusMessage>(OnFocus),
            _bus.Subscribe<FocusTransformMessage>(OnFocusTransform),
            _bus.Subscribe<SetInteractableEntitiesMessage>(message => _filter.Allow(message.Identifier)),
            _bus.Subscribe<UnSetInteractableEntitiesMessage>(OnForbidden),
            _bus.Subscribe<ClearInteractableEntitiesMessage>(_ => _filter.Clear()),
            _bus.Subscribe<SetAllowedInputMessage>(message => _allowedInput = message.Allowed),
            _bus.Subscribe<DeInitializeApplicationMessage>(OnDeInitialize),
        ]);
        _extensionManager = ServiceLocator.Get<IExtensionManager>();
    }

    protected override void OnDestroyed()
    {
        World.System<Pointers>().Clicking -= OnClicking;
        _subscriptions.ForEach(subscription => subscription.Dispose());
    }

    protected override void Update()
    {
        UpdateHoldDown();
        UpdateDragging();
    }

    // Whatever the player was doing belongs to a park that is gone.
    private void OnDeInitialize(DeInitializeApplicationMessage message)
    {
        _holdDownEntity = null;
        if (!_scrollingActive)
            _inputManager.StopInputMode(InputModeStop.Cancel);
    }

    private void OnForbidden(UnSetInteractableEntitiesMessage message)
    {
        try
        {
            _filter.Forbid(message.Identifier);
        }
        catch (ArgumentNullException fault)
        {
            Logger.Log(fault.Message, LogLevel.Warning);
        }
    }

    private Cell GetCellAt(Vector2 pixel)
    {
        UpdateWorldPosition(pixel);
        return Cell.GetCell((int)MathF.Floor(_currentWorldPos.X), (int)MathF.Floor(-_currentWorldPos.Z), 0);
    }

    private void UpdateWorldPosition(Vector2 pixel)
    {
        _currentRay = MainCamera.ScreenPointToRay(pixel);
        _currentWorldPos = _currentRay.OnLevel() ?? _currentWorldPos;
    }

    private void WriteGridPosition()
    {
        _inputManager.HandledTouchX = _currentWorldPos.X;
        _inputManager.HandledTouchY = -_currentWorldPos.Z;
    }
}
