/*
 * Keeps, for each kind of working place, the share of the usual time its work still takes. The
 * list is replaced whenever user data arrives, and boost rewards change it through SetBoost.
 * Lookups go through Find, and a kind without an entry counts as 1, the full time.
 */
using System.Globalization;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Rules;
using Tuppets.Villagers;

namespace Tuppets.Faith;

public class BoostManager : InitializableService, IBoostManager
{
    private List<VOBoost> _boosts = [];

    public BoostManager(IMessageBus bus, IRewardManager rewardManager)
        : base(bus)
    {
        _ = bus.Subscribe<UserDataReceivedMessage>(message => _boosts = message.UserData.Boosts ?? []);
        // The invariant culture makes "0.2" read the same on a device that writes decimals with a
        // comma.
        rewardManager.AddRewardHandler(RewardType.Boost, reward =>
            SetBoost((WorkingPlaceType)reward["boost_type"], float.Parse(reward["factor"], CultureInfo.InvariantCulture)));
    }

    public override int PriorityNum => 3;

    public override InitPriority Priority => InitPriority.PreInit;

    public float GetBoostForWorkingPlace(WorkingPlaceType workingPlace) => Find(workingPlace)?.Factor ?? 1;

    /// <param name="amount">The share of the time that is saved, below 1. Boosts of one kind multiply.</param>
    public void SetBoost(WorkingPlaceType type, float amount)
    {
        if (Find(type) is not { } boost)
            _boosts.Add(boost = new VOBoost { Type = type, Factor = 1 });
        // An amount of 1 or more throws before the factor is changed.
        boost.Factor = amount < 1 ? Work.Boost(boost.Factor, amount) : throw new NotImplementedException($"A boost of {amount} leaves no time to work in.");
    }

    protected override void InitializeSelf() => IsInitializedSelf = true;

    protected override void DeInitializeSelf()
    {
    }

    /// <summary>
    /// An entry whose Type is null matches no kind.
    /// </summary>
    private VOBoost? Find(WorkingPlaceType type) => _boosts.Find(boost => boost.Type == type);
}
