/*
 * Follows challenges that are won by producing, collecting, spending or reaching a level. The
 * counting ones subscribe in their constructors through Listen, and their handlers add to the
 * record's Progress by product id until Unsubscribe is called. Counting leaves State alone; a win
 * arrives with the server's record through Update. EpochChallenge listens to nothing and works out
 * its stages from the story tasks and the player's level whenever they are read.
 */
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Shop;
using Tuppets.Ui;
using Tuppets.Workshops;

namespace Tuppets.Challenges;

/// <summary>A challenge that counts products while it runs. Whether that has won it is for the server to say.</summary>
public abstract class CountingChallenge(IMessageBus bus, VOTimeChallengeTemplate template, VOCountingChallenge data) : BaseTimeChallenge(bus, template, data)
{
    protected void Count(List<ProductChanged> products) => products.ForEach(product => Count(product.ProductId, product.Amount));

    protected void Count(string? productId, int amount)
    {
        // Losses, zero amounts and entries without a product are passed over, so progress never
        // falls here. A product not yet counted starts at 0: 3 and then 2 make 5.
        if (IsRunning && productId != null && amount > 0)
            data.Progress[productId] = data.Progress.GetValueOrDefault(productId) + amount;
    }
}

public class ProduceChallenge : CountingChallenge
{
    public ProduceChallenge(IMessageBus bus, VOTimeChallengeTemplate template, VOProduceChallenge data) : base(bus, template, data)
    {
        Listen<ProductionFinishedMessage>(OnProductionFinished);
        Listen<FinishedConstructionMessage>(OnConstructionFinished);
    }

    private void OnProductionFinished(ProductionFinishedMessage message) => Count(message.ChangedProducts);

    private void OnConstructionFinished(FinishedConstructionMessage message)
    {
        // The cast holds because the constructor accepts only a VOProduceChallenge as data.
        if (IsRunning && message.Entity?.GetModule<BuildingDataProvider>() is { } building)
            ((VOProduceChallenge)Data).BuildingsBuilt.Add(building.Data.building_id);
    }
}

public class CollectChallenge : CountingChallenge
{
    public CollectChallenge(IMessageBus bus, VOTimeChallengeTemplate template, VOCollectChallenge data) : base(bus, template, data)
    {
        Listen<RewardGrantedMessage>(message => Count(message.Reward.ProductId, message.Reward.Number("amount")));
        Listen<MaterialSupplierHarvestedMessage>(message => Count(message.ChangedProducts));
    }
}

public class CashBackChallenge : CountingChallenge
{
    public CashBackChallenge(IMessageBus bus, VOTimeChallengeTemplate template, VOCashBackChallenge data) : base(bus, template, data)
    {
        Listen<PremiumSpentMessage>(message => Count(ProductManager.PRODUCT_CURRENCY_PREMIUM, message.Amount));
    }
}

/// <summary>A level is to be reached; the story's epochs are its stages.</summary>
public class EpochChallenge(IMessageBus bus, VOEpochChallengeTemplate template, VOTimeChallenge data) : BaseTimeChallenge(bus, template, data)
{
    private const int StagesShown = 4;

    /// <summary>
    /// The index is given before the cut to the last four, so it still numbers the epochs from the
    /// first. For epoch 6 the first five tasks are taken and indexes 1 to 4 shown; at level 4,
    /// indexes 1 and 2 are reached, as 2 and 3 are below 4.
    /// </summary>
    public override IEnumerable<ChallengeStage> Stages => (ServiceLocator.Get<IStoryTaskManager>().GetStoryTasks() ?? [])
        .Take(template.Epoch - 1)
        .Select((epoch, index) => new ChallengeStage(epoch.Title, IconUtils.GetIcon(epoch.Icon), index + 1 < ServiceLocator.Get<IUserManager>().User.EvoLevel))
        .TakeLast(StagesShown);
}
