using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Publisher;

public interface ICrossPromotionManager;

/// <summary>Keeps the module for the publisher's other games registered while a player is known.</summary>
public class CrossPromotionManager : InitializableService, ICrossPromotionManager
{
    public CrossPromotionManager(IMessageBus bus)
        : base(bus)
    {
        _ = bus.Subscribe<UserDataReceivedMessage>(OnUserData);
    }

    public override int PriorityNum => 3;

    protected override void InitializeSelf() => IsInitializedSelf = true;

    protected override void DeInitializeSelf() => ModuleManager.UnregisterModule<CrossPromotionModule>();

    private static void OnUserData(UserDataReceivedMessage message)
    {
        ModuleManager.UnregisterModule<CrossPromotionModule>();
        ModuleManager.RegisterModule(new CrossPromotionModule(message.UserData.PaymentId));
    }
}

/// <summary>Knows the number by which the publisher's other games would know the player. It is sent nowhere.</summary>
public class CrossPromotionModule(long playerId) : IModule
{
    public long PlayerId { get; } = playerId;

    public void OnRegister()
    {
    }

    public void OnGameInitialized()
    {
    }

    public void Dispose()
    {
    }
}
