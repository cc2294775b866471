/*
 * Turns the gift ids that arrive with a park simulation into granted rewards and a popup.
 * Initialization subscribes to the providers' answer and then requests it; the answer adds the
 * daily provider. From then on each simulation message is offered to the providers that know its
 * ids. The id of the shown gift stays in the preferences until the popup opens, so a later session
 * can show the gift again without granting it again.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Progress;

public class GiftsManager(IMessageBus bus, IGiftsService service, IRewardManager rewards) : InitializableService(bus), IGiftsManager
{
    private const string UnseenGift = "unseen_gift_";

    private readonly Dictionary<string, IGiftsProvider> _providers = [];
    private bool _isShown;

    // The calendar waits for the start button, and the game may end before that.
    private static string Unseen
    {
        get => World.Current.System<Preferences>().GetText(Key);
        set => World.Current.System<Preferences>().Set(Key, value);
    }

    /// <summary>
    /// The user id is part of the key, so two players on one device do not share the mark.
    /// </summary>
    private static string Key => UnseenGift + ServiceLocator.Get<IUserManager>().User.Id.Value;

    public void AddProvider(string type, IGiftsProvider provider) => _providers.TryAdd(type, provider);

    public IGiftsProvider? GetProvider(string type) => _providers.GetValueOrDefault(type);

    public void GrantGifts(IReadOnlyList<string> ids)
    {
        foreach (var provider in _providers.Values.Where(provider => provider.HasGifts(ids)))
            Show(provider, [.. provider.GrantGifts(ids) ?? []]);
    }

    public IEnumerable<IGift>? GetGifts(string type) => GetProvider(type)?.GetGifts();

    protected override void InitializeSelf()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<ParkBackendSimulationMessage>(OnSimulated));
        AddSubscribtionForCleanup(_bus.Subscribe<PopupOpenedMessage>(OnPopupOpened));
        service.GiftsProviders.OnComplete += OnProviders;
        service.GetGiftsProviders();
    }

    protected override void DeInitializeSelf()
    {
        service.GiftsProviders.OnComplete -= OnProviders;
        _isShown = false;
    }

    private void OnSimulated(ParkBackendSimulationMessage message)
    {
        GrantGifts(message.Simulation.GiftsInfo ?? []);
        // Runs after GrantGifts, whose Show sets _isShown, so a gift of this same message is not
        // shown twice. It reads GetGifts instead of calling GrantGifts, because the rewards were
        // granted before the id was stored.
        if (!_isShown && Unseen is { Length: > 0 } id && _providers.Values.FirstOrDefault(provider => provider.HasGifts([id])) is { } provider)
            Show(provider, [.. provider.GetGifts().Where(gift => gift.Id == id)]);
    }

    private void Show(IGiftsProvider provider, IGift[] granted)
    {
        (_isShown, Unseen) = (true, granted.FirstOrDefault()?.Id ?? "");
        // Published after the id is stored, so that OnPopupOpened can clear it even if the popup
        // opens at once.
        _bus.Publish(new ShowPopupMessage(this, typeof(DailyGiftsNotification), [new NotificationButton(Loca.Get("alert_button_ok"), null)], new DailyGiftsNotificationData(provider.GetGifts(), granted)));
    }

    private void OnPopupOpened(PopupOpenedMessage message)
    {
        if (message.PopupType == typeof(DailyGiftsNotification))
            Unseen = "";
    }

    private void OnProviders(Dictionary<string, List<VOGift>>? providers)
    {
        if (providers?.GetValueOrDefault(DailyGiftsProvider.Type) is { } calendar)
            AddProvider(DailyGiftsProvider.Type, new DailyGiftsProvider(calendar, rewards));
        // Set even when the answer holds no daily list; there is then simply no provider.
        IsInitializedSelf = true;
    }
}
