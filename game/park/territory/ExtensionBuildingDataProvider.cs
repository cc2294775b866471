/*
 * Connects the entity of an extension building with its state: taps and energy come in, and
 * commands, messages and visual states go out. While uncharged it takes energy through
 * MayUseEnergy and EnergyUsed, which runs the charge command and opens the price panel. Later taps
 * by the owner reopen the panel until the ground is unlocked, and PlayExtensionAnimation then
 * closes it and shows open ground. After a park load OnParkComplete brings back the matching
 * picture or panel. The charge is read from Data, but ownership is asked of the extension manager
 * each time.
 */
using System.Globalization;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Park;

/// <summary>
/// The building that leads to new ground. It is charged with energy first, and then the ground can be bought. A shrine
/// shows that it is charged, a watch tower only that its ground is open.
/// </summary>
public sealed class ExtensionBuildingDataProvider : IGameEntityModule, IDisposable, IEnergyUser, IEntityClickedModule, IExtensionBuilding, IVisualStateProvider
{
    private const string Shrine = "building_shrine";
    private const string WatchTower = "building_watch_tower";
    private const string Charged = "charged";

    private static readonly Color _red = new(235, 64, 52);

    private readonly IInstanceManager _instanceManager;
    private readonly MessageSubscriptionToken _subscription;
    private bool _disposed;

    public ExtensionBuildingDataProvider(GameEntity owner, MongoId extensionId, VOBuilding building, IInstanceManager instanceManager)
    {
        Owner = owner;
        Data = building;
        _instanceManager = instanceManager;
        Extension = Territory.GetExtension(extensionId);
        _subscription = Bus.Subscribe<CompleteParkHandledMessage>(_ => OnParkComplete());
        // Paired with the decrement in Dispose, so an instance that is not disposed stays in the
        // count.
        InstanceCount++;
    }

    /// <summary>How many there are; the developers' tools show it.</summary>
    public static int InstanceCount { get; private set; }

    public GameEntity Owner { get; set; }

    public VOBuilding Data { get; }

    /// <summary>
    /// Looked up once in the constructor, and null if the manager knew no such extension at that
    /// moment. EnergyNeeded, RequiredEvoLevel and IsUnlocked need it to be there, so code that may
    /// meet null has to test it first, as HasVisualState and OnParkComplete do.
    /// </summary>
    public IParkExtension? Extension { get; }

    public float EnergyNeeded => Extension!.EnergyCost;

    public int RequiredEvoLevel => Extension!.EvoLevel;

    /// <summary>Its land is open.</summary>
    public bool IsUnlocked => Territory.HasUserExtension(Extension!.id);

    /// <summary>
    /// The level is compared first, so too low a level is reported even for a charged building.
    /// With level 5 required, level 4 gives HigherEvoRequired; level 5 gives Allowed until the
    /// charge is there, then DefaultNotAllowed.
    /// </summary>
    public UseEnergyAllowance MayUseEnergy =>
        Level < RequiredEvoLevel ? UseEnergyAllowance.HigherEvoRequired
        : Data.charged ? UseEnergyAllowance.DefaultNotAllowed
        : UseEnergyAllowance.Allowed;

    public EnergyEffects UsageEffect => EnergyEffects.Hammer;

    public bool AvoidContextMenuWhenHandled => true;

    public Type? ContextMenu => null;

    private static IMessageBus Bus => ServiceLocator.Get<IMessageBus>();

    private static IExtensionManager Territory => ServiceLocator.Get<IExtensionManager>();

    private static int Level => ServiceLocator.Get<IUserManager>().User.EvoLevel;

    /// <summary>A picture without clips shows open ground by this flag.</summary>
    public bool HasVisualState(string flag) => flag == "free" && Extension != null && IsUnlocked;

    /// <summary>
    /// True comes back only when the price panel was opened. The other branches answer with a
    /// message or, in a foreign park, with nothing, and return false.
    /// </summary>
    public bool EntityClicked(bool ownPark)
    {
        if (!ownPark)
            return false;
        if (Data.charged && !IsUnlocked)
        {
            ShowPrice(true);
            return true;
        }
        // Past the test above, the building is either open or still uncharged, so the last two
        // branches deal with uncharged buildings alone.
        if (IsUnlocked)
        {
            Bus.Publish(new ShowScrollingMessageMessage(this, Loca.Get("extension_is_ours"), Color.White, Owner));
        }
        else if (Level < RequiredEvoLevel)
        {
            var content = Loca.Get("popup_higher_evo_level_required_content", "level", RequiredEvoLevel.ToString(CultureInfo.InvariantCulture));
            Bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, content, Loca.Get("popup_higher_evo_level_required_title"), NotificationIcons.ERROR));
        }
        else
        {
            Logger.Log("Aktive den Göttlichen Blitz um dein Gebiet zu erweitern");
            Bus.Publish(new ShowScrollingMessageMessage(this, Loca.Get("extension_use_mana_scrolling_message"), _red, Owner));
            Bus.Publish(new EnergyModeInvalidTargetMessage(this, Owner));
        }
        return false;
    }

    public void EnergyUsed(float energyBefore, float energyNeeded)
    {
        if (!Data.charged)
        {
            // The command runs before the message goes out, because ChargedTrigger listens for it
            // and the charge tasks count buildings by Data.charged.
            new ChargeBuildingWithEnergyCommand(this).Execute();
            Bus.Publish(new BuildingChargedMessage(this));
            // A watch tower gets no charged picture here; it takes that state in
            // PlayExtensionAnimation, once its ground is bought.
            if (Data.building_id == Shrine)
                SetToCharged();
        }
        ShowPrice(true);
    }

    public void PlaySoundEffect()
    {
    }

    public void OnEnergyClick()
    {
    }

    public void SetToCharged() => Owner.Renderer.State = Charged;

    public void PlayExtensionAnimation()
    {
        // The panel goes first, since its offer no longer holds once the ground is bought.
        Bus.Publish(new HideIngameInfoMessage(this, typeof(ExtensionIngameInfo), Owner, true));
        ShowOpen(true);
        if (Data.building_id == WatchTower)
            SetToCharged();
    }

    /// <summary>Lets the building's particles fly, or not.</summary>
    public void SetBuildingEffectState(bool on) =>
        (Owner.Renderer as MeshRenderModule)?.PrefabInstance?.GetBelow<Particles>(true)?.Object.SetActive(on);

    public void Dispose()
    {
        // A second call returns here, so InstanceCount drops by one per instance however often
        // Dispose is called.
        if (_disposed)
            return;
        _disposed = true;
        _subscription.Dispose();
        InstanceCount--;
    }

    private void OnParkComplete()
    {
        // The null test has to come before IsUnlocked, which reads the id of the extension.
        if (!_instanceManager.IsOwn || Extension == null)
            return;
        // Ground that was open before the load is shown without a transition;
        // PlayExtensionAnimation asks for one because the purchase has just happened.
        if (IsUnlocked)
            ShowOpen(false);
        else if (Data.charged)
            ShowPrice(false);
    }

    private void ShowOpen(bool playTransition)
    {
        if (Owner.GetModule<IAnimatedModule>() is { } animation)
        {
            animation.SetVisualState("free", null, playTransition);
            SetBuildingEffectState(true);
        }
        else if (!playTransition)
        {
            Logger.Log("WHY", LogLevel.Warning);
        }
    }

    private void ShowPrice(bool makeVisible) => Bus.Publish(new ShowIngameInfoMessage(this, typeof(ExtensionIngameInfo), Owner, makeVisible, null));
}
