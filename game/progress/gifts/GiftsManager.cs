using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Progress;

public class GiftsManager(IMessageBus bus, IGiftsService service, IRewardManager rewards) : InitializableService(bus), IGiftsManager
{
    private readonly Dictionary<string, IGiftsProvider> _providers = [];

    public void AddProvider(string type, IGiftsProvider provider) => _providers.TryAdd(type, provider);

    public IGiftsProvider? GetProvider(string type) => _providers.GetValueOrDefault(type);

    public void GrantGifts(IReadOnlyList<string> ids)
    {
        foreach (var provider in _providers.Values.Where(provider => provider.HasGifts(ids)))
        {
            var data = new DailyGiftsNotificationData(provider.GetGifts(), provider.GrantGifts(ids) ?? []);
            _bus.Publish(new ShowPopupMessage(this, typeof(DailyGiftsNotification), [new NotificationButton(Loca.Get("alert_button_ok"), null)], data));
        }
    }

    public IEnumerable<IGift>? GetGifts(string type) => GetProvider(type)?.GetGifts();

    protected override void InitializeSelf()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<ParkBackendSimulationMessage>(message => GrantGifts(message.Simulation.GiftsInfo ?? [])));
        service.GiftsProviders.OnComplete += OnProviders;
        service.GetGiftsProviders();
    }

    protected override void DeInitializeSelf() => service.GiftsProviders.OnComplete -= OnProviders;

    private void OnProviders(Dictionary<string, List<VOGift>>? providers)
    {
        if (providers?.GetValueOrDefault(DailyGiftsProvider.Type) is { } calendar)
            AddProvider(DailyGiftsProvider.Type, new DailyGiftsProvider(calendar, rewards));
        IsInitializedSelf = true;
    }
}
