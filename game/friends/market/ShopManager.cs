using Tuppets.Core;
using Tuppets.Shop;

namespace Tuppets.Friends;

/// <summary>The shop in which friends' points are spent.</summary>
public interface IShopManager;

/// <summary>Has no goods to fetch, so it is ready at once.</summary>
public class ShopManager(IMessageBus bus, ShopService service, IPaymentManager paymentManager) : InitializableService(bus), IShopManager
{
    public override int PriorityNum => 9;

    public ShopService Service { get; } = service;

    public IPaymentManager PaymentManager { get; } = paymentManager;

    protected override void InitializeSelf() => IsInitializedSelf = true;

    protected override void DeInitializeSelf()
    {
    }
}

/// <summary>The way to the server's shop for friends. The server has none, so nothing is asked of it.</summary>
public class ShopService(IRemoteServices remoteServices)
{
    public IRemoteServices RemoteServices { get; } = remoteServices;
}
