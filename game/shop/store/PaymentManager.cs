/*
 * Connects the server's package list, the platform's store and the popups around a purchase.
 * InitializeSelf finds or creates the store module and requests the list;
 * GetPaymentConfigOnComplete keeps the answer and reports this service as initialized.
 * EverythingInitialized then hands player, packages and receipt verifier to the module and starts
 * the store. From there on the module's events drive the code: a finished purchase leads to thanks
 * and a refresh of the park, an error to a popup. The lists and _paymentModule are shared with the
 * bank and the offers.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Payment;

/// <summary>Everything that is bought for money. It adds no crystal itself: the server lists the payment, and the game fetches it.</summary>
public partial class PaymentManager : InitializableService, IConfigurable
{
    /// <summary>
    /// The code under which OnPaymentArrived is registered for backend notifications.
    /// </summary>
    private const int PaymentArrived = 192;

    private readonly PaymentService _paymentService;
    /// <summary>
    /// Set in InitializeSelf, like _paymentModule; code that can run earlier must not use either.
    /// </summary>
    private IUserManager _userManager = null!;
    private List<PaymentItem> _paymentModuleItems = [];
    private List<VOPaymentConfig> _paymentValueObjects = [];
    private List<VOPaymentItem> _paymentItems2 = [];
    private IPaymentModule _paymentModule = null!;
    private string _supportPage = "";

    public PaymentManager(IMessageBus bus, PaymentService paymentService) : base(bus)
    {
        _ = bus.Subscribe<AllInitializedMessage>(_ => EverythingInitialized());
        _ = bus.Subscribe<UserDataReceivedMessage>(OnGetUser);
        _paymentService = paymentService;
        // Attached once here, because the service uses the same call object for each request.
        paymentService.getPaymentConfig.OnComplete += GetPaymentConfigOnComplete;
        paymentService.getPaymentConfig.OnError += error => Logger.Log("[Payment]The packages weren't loaded: " + error.message);
    }

    public override int PriorityNum => 3;

    public override InitPriority Priority => InitPriority.PreInit;

    /// <summary>The times in which packages come with bonus items.</summary>
    public List<VOPaymentItemsConfig> PaymentItemsConfigs { get; private set; } = [];

    private static Preferences Preferences => World.Current.System<Preferences>();

    /// <summary>
    /// Without a configured starter pack the id is empty, and without a support page the error
    /// popup's button gets no action.
    /// </summary>
    public void Configure(IConfig config) => (StarterPackProductId, _supportPage) = (config.GetValue("store/starterpack") ?? "", config.GetValue("support/site") ?? "");

    /// <summary>
    /// Returns before the outcome is known. Success and failure come back as events of the module;
    /// a cancel raises OnUserCanceled, to which this class doesn't listen, so the player sees no
    /// popup.
    /// </summary>
    public void BuyPaymentItem(string identifier) => _paymentModule.Purchase(identifier);

    protected override void InitializeSelf()
    {
        var scenes = World.Current.Scenes;
        var module = scenes.Find<PaymentModule>();
        // The module outlives a reload together with the running store, so a second one is created
        // only if none is found.
        if (module is null)
        {
            module = new SceneObject(nameof(PaymentModule)).Add<PaymentModule>();
            scenes.Keep(module.Object);
        }
        _userManager = ServiceLocator.Get<IUserManager>();
        (_paymentModuleItems, _paymentValueObjects) = ([], []);
        _paymentModule = ModuleManager.RegisterModule<IPaymentModule>(module);
        // Each handler is taken off before it is added, so that a repeated initialization doesn't
        // make one purchase count twice.
        _paymentModule.OnPaymentInitialized -= PaymentModuleOnPaymentInitialized;
        _paymentModule.OnPaymentInitialized += PaymentModuleOnPaymentInitialized;
        _paymentModule.OnPaymentSuccessfully -= PaymentModuleOnPaymentSuccessfully;
        _paymentModule.OnPaymentSuccessfully += PaymentModuleOnPaymentSuccessfully;
        // The answer arrives in GetPaymentConfigOnComplete, which fills the lists emptied above.
        _paymentService.GetPaymentItems();
        ServiceLocator.Get<IBackendNotificationManager>().AddNotificationHandler(PaymentArrived, OnPaymentArrived);
    }

    protected override void DeInitializeSelf()
    {
        // Makes a retry that is still waiting out its pause do nothing.
        _attemptsLeft = 0;
        ModuleManager.UnregisterModule<IPaymentModule>();
    }

    private static NotificationConfig OnPaymentArrived(VOBackendNotification notification) => Announce("popup_payment_arrived", "payment/mammoth_load", false);

    // As urgent as the list of what has come, so that thanks, arrival and list follow each other in that order.
    private static NotificationConfig Announce(string key, string icon, bool showInForeignPark) => new(
        typeof(StandardNotification),
        [new NotificationButton(Loca.Get("alert_button_ok"), null)],
        new StandardNotificationData
        {
            Title = Loca.Get(key + "_title"),
            Content = Loca.Get(key + "_desc"),
            Icon = icon,
            Priority = PopupPriority.PRIORITY_USER_INTERACTION,
            ShowInForeignPark = showInForeignPark,
        });

    /// <summary>
    /// Lists missing from the answer become empty ones, so the other methods needn't check for
    /// null.
    /// </summary>
    private void GetPaymentConfigOnComplete(GetPaymentConfigResponse response)
    {
        (_paymentItems2, PaymentItemsConfigs) = (response.PaymentItems ?? [], response.PaymentItemsConfigs ?? []);
        // Reads _paymentItems2, so it has to come after the assignment above.
        OfferFirstPaymentItems();
        _paymentValueObjects = response.PaymentConfigs ?? [];
        // Value takes Coins with the bonus included, so the module's price per crystal counts the
        // bonus crystals too.
        _paymentModuleItems = [.. _paymentValueObjects.Select(package => new PaymentItem { PackageId = package.ProductIdentifier, Value = package.Coins })];
        // Its button came with the player's record, before anybody knew whether there is such a pack.
        if (FindPackage(StarterPackProductId) is null)
            _bus.Publish(new DestroyButtonMessage(this, DestroyButtonMessage.Button.Starterpack));
        var offers = ServiceLocator.Get<ISpecialOfferManager>();
        offers.SetPrimeDayOffers(response.PrimeDayOffers);
        offers.SetPremiumChestOffers(response.PremiumChests);
        // Set last, when the lists that EverythingInitialized passes on are filled.
        IsInitializedSelf = true;
    }

    private void EverythingInitialized()
    {
        // Player and packages go in before the store starts: the module refuses to initialize
        // without packages and to purchase with a player id of 0.
        _paymentModule.SetPlayerId(_userManager.User.PaymentId);
        _paymentModule.SetPaymentItems(_paymentModuleItems);
        _paymentModule.SetReceiptVerifier(new ReceiptService(_paymentService.RemoteServices));
        // A store kept from an earlier session is already up and won't raise OnPaymentInitialized
        // by itself, so the handler is called directly.
        if (_paymentModule.IsInitialized)
            PaymentModuleOnPaymentInitialized();
        else
            _paymentModule.Initialize();
    }

    // Before the store is up its errors are nothing that the player has caused.
    private void PaymentModuleOnPaymentInitialized()
    {
        // Reached through the event, from EverythingInitialized and from the bank; taking the
        // handler off first keeps it at one popup for each error.
        _paymentModule.OnError -= PaymentModuleOnError;
        _paymentModule.OnError += PaymentModuleOnError;
        _paymentModule.OnPaymentInitialized -= PaymentModuleOnPaymentInitialized;
    }

    private void PaymentModuleOnPaymentSuccessfully(StoreProduct product)
    {
        _bus.Publish(new ShowPopupMessage(this, Announce("popup_thank_you_for_your_purchase", "menu/villagers", true)));
        // Ties the starter pack flag to this player; OnGetUser compares it with the next record.
        Preferences.Set(PaymentUserKey, _userManager.User.PaymentId.ToString());
        if (product.Id == StarterPackProductId)
            RememberStarterPack();
        _bus.Publish(new DestroyButtonMessage(this, DestroyButtonMessage.Button.FirstPayment));
        ServiceLocator.Get<ErrorLogger>().LogError(ErrorLogger.LogTypeLog, $"Purchase Success | Product:{product.Id} | TransactionId:{product.TransactionId}");

        // The payment comes with the answer to a simulation tick, and the next one may be a minute away.
        ServiceLocator.Get<ParkSimulator>().RefreshMainParkSimulation();
        ServiceLocator.Get<IBatchManager>().LazyBatch.Execute();
    }

    /// <summary>
    /// Puts the module's text into the {0} of the translated message. The button opens the support
    /// page if one is configured.
    /// </summary>
    private void PaymentModuleOnError(string text)
    {
        var data = new ErrorNotificationData
        {
            Title = Loca.Get("popup_payment_something_went_wrong"),
            Content = Loca.Get("popup_payment_error_description").Replace("{0}", text),
            Icon = NotificationIcons.ERROR,
            ShowInForeignPark = true,
        };
        var button = new NotificationButton(Loca.Get("alert_button_ok"), _supportPage.Length == 0 ? null : _ => World.Current.System<Device>().OpenUrl(_supportPage));
        _bus.Publish(new ShowPopupMessage(this, typeof(ErrorNotification), [button], data));
        ServiceLocator.Get<ErrorLogger>().LogError(ErrorLogger.LogTypeError, text);
    }

    /// <summary>
    /// Null for an id that the server doesn't list, and for any id until its answer has arrived.
    /// </summary>
    private VOPaymentConfig? FindPackage(string? identifier) => _paymentValueObjects.Find(package => package.ProductIdentifier == identifier);
}
