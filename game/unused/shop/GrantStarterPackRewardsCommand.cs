using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Payment;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Shop;

/// <summary>Gives the goods of the starter pack without a purchase. One that was bought comes as a payment instead.</summary>
public class GrantStarterPackRewardsCommand : AbstractCommand
{
    private readonly List<VOReward> _rewards;

    public GrantStarterPackRewardsCommand(List<VOReward> rewards)
    {
        _rewards = rewards;
        Batch = BatchType.Instant;
    }

    public override string CommandName => "grantStarterPackRewards";

    protected override void ExecuteCommand()
    {
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
    }

    protected override void OnCommandAdded()
    {
        var rewards = ServiceLocator.Get<IRewardManager>();
        rewards.GrantRewards(_rewards);
        rewards.ShowRewards(_rewards, null, false);
        World.Current.System<Preferences>().Set(PaymentManager.HasStarterpackKey, 1);
        ServiceLocator.Get<IStatistics>().IncrementStat(PaymentManager.StarterpackFetchedStat, 1);
        MessageBus.Publish(new DestroyButtonMessage(this, DestroyButtonMessage.Button.Starterpack));
    }
}
