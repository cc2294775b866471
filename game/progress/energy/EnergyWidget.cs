using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>The energy bar with its plus, and the button of the spells.</summary>
public partial class EnergyWidget : ViewModelBehavior
{
    private const float LooksFull = 0.95f;

    [ThreadStatic]
    private static SceneObject? _transform;

    public Ui.ProgressBar EnergyBar = null!;

    /// <summary>Where energy flies to.</summary>
    public SceneObject? FlightTarget;
    public ClipPlayer? EnergyChanged;
    public Particles? RefillEffect;
    public Particles? RefillExplosionEffect;

    /// <summary>Stretched along the bar while it fills.</summary>
    public SceneObject? MovingRefillEffectContainer;

    private IEnergyProvider? _energyProvider;
    private bool _isRefill;

    /// <summary>The last energy display that came onto the screen.</summary>
    public static SceneObject? ENERGY_WIDGET_TRANSFORM
    {
        get => _transform.Alive();
        set => _transform = value;
    }

    public void BuyEnergy()
    {
        if (_energyProvider!.EnergyInfo is var info && info.Energy != info.MaxEnergy)
            _energyProvider.RefillEnergy();
        else
            _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get("energy_full_popup_content"), Loca.Get("energy_full_popup_title"), "blitz_i"));
    }

    /// <summary>A potion is drunk.</summary>
    public void OnDrop(IUserProduct product) => ServiceLocator.Get<IPotionManager>().UsePotion(product, null);

    protected override void OnAwake()
    {
        _energyProvider = ServiceLocator.Get<IEnergyProvider>();
        _input = ServiceLocator.Get<IInputManager>();
        _input.OnInputModeChanged += OnInputModeChanged;
    }

    protected override void Init()
    {
        InitSpells();
        UpdateEnergy();
        _isRefill = false;
        AddSubscribtionForCleanup(_bus.Subscribe<EnergyChangedMessage>(_ => UpdateEnergy()));
        AddSubscribtionForCleanup(_bus.Subscribe<RefillEnergyMessage>(_ => OnRefill()));
        ENERGY_WIDGET_TRANSFORM = FlightTarget ?? Object;
    }

    protected override void Update()
    {
        // The most may change while the energy stays what it was, and nobody tells of that.
        if (_energyProvider?.EnergyInfo.MaxEnergy is { } most && most != EnergyBar.MaxAmount)
            UpdateEnergy();
        if (!_isRefill)
            return;
        _isRefill = EnergyBar.Amount < LooksFull && EnergyBar.CurrentAmount >= LooksFull * EnergyBar.MaxAmount;
        MovingRefillEffectContainer?.SetActive(_isRefill);
        MovingRefillEffectContainer?.LocalScale = new Vector3(EnergyBar.Amount, 1, 1);
        if (!_isRefill)
            RefillExplosionEffect?.Play();
    }

    protected override void OnDestroyed() => _input.OnInputModeChanged -= OnInputModeChanged;

    private void UpdateEnergy()
    {
        if (_energyProvider?.EnergyInfo is not { } info)
            return;
        EnergyChanged?.Play();
        (EnergyBar.MaxAmount, EnergyBar.CurrentAmount) = (info.MaxEnergy, info.Energy);
    }

    private void OnRefill()
    {
        UpdateEnergy();
        RefillEffect?.Play();
        _isRefill = true;
    }
}

/// <summary>The energy bar lights up under a potion that fills it.</summary>
public class EnergyDropHandler : DropHandler<IUserProduct>
{
    /// <summary>Takes drops beyond the bar's rim, and is there only for them: a tap below the bar is for the park.</summary>
    public SceneObject? WideDropArea { get; set; }

    protected override bool MayDrop(IUserProduct droppedObject) => PotionRules.EnergyOf(droppedObject.ProductTemplate).Count > 0;

    protected override void Update()
    {
        base.Update();
        WideDropArea?.SetActive(Dragged != null);
    }

    protected override void InternalDrop(PointerEvent eventData, IUserProduct droppedObject)
    {
        InternalPointerExit(eventData);
        GetAbove<EnergyWidget>()?.OnDrop(droppedObject);
    }
}
