using System.Numerics;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Progress;

/// <summary>What was won flies to where it is counted.</summary>
public static class RewardFlight
{
    private const float FlightSeconds = 2;

    /// <summary>Nothing flies for a reward that has no counter on the screen.</summary>
    /// <param name="from">A place of the interface.</param>
    /// <param name="immediately">True: also while a window covers the park.</param>
    public static void Start(IMessageBus bus, VOReward reward, Vector3 from, bool immediately = false)
    {
        if (FindCounter(reward) is not { } to || reward.IconSprite is not { } icon)
            return;
        bus.Publish(new EffectMessage(reward, new CollectEffect(icon, from, to, reward.Number("amount")) { ShowImmediately = immediately, IsInTurn = true }));
        // A popup that the reward has earned would cover it.
        if (immediately)
            bus.Publish(new HoldPopupsMessage(reward, FlightSeconds));
    }

    private static Vector3? FindCounter(VOReward reward) => reward switch
    {
        { Type: RewardType.Energy } => EnergyWidget.ENERGY_WIDGET_TRANSFORM?.Position,
        { Type: RewardType.Premium } => BalanceWidget.PREMIUM_DROP_LOCATION,
        { ProductId: { } id } when ServiceLocator.Get<IProductManager>().GetTemplate(id) is { } product => WarehouseWidget.GET_DROP_POSITION(product),
        _ => null,
    };
}
