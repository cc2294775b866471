/*
 * Holds the one current visit to another player's park and prolongs the villagers' friend buff.
 * Visit creates a FriendParkVisit and starts it, GoBack hands the wish to return on to it, and
 * ParkSwitchedMessage drops it once the own park is back.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Friends;

/// <summary>Has no list to fetch, so it is ready at once. Whoever knows another player's id can visit that park.</summary>
public class FriendsManager(FriendsService service, IMessageBus bus, IInstanceManager instanceManager, IUserFriendsInfo friendsInfo)
    : InitializableService(bus), IFriendsManager, IFriendVisits
{
    private const int BuffSeconds = 300;

    private FriendParkVisit? _visit;

    public override int PriorityNum => 9;

    public FriendsService Service { get; } = service;

    public IFriendVisits Visits => this;

    public int MaxFriendSlots => friendsInfo.MaxFriendSlots;

    public void AddFriendSlots(int count) => friendsInfo.MaxFriendSlots += count;

    public void OnFriendPointsFetched()
    {
        var villagers = ServiceLocator.Get<IEmployeeManager>();
        // Adds to what is left instead of starting over: with 120 seconds remaining the buff lasts
        // 420 from now, with none active 300.
        villagers.FriendBuffActiveTime = EpochTime.FromDelta((villagers.FriendBuffActiveTime?.GetRemainingSeconds() ?? 0) + BuffSeconds);
    }

    /// <summary>
    /// _visit is set before the parks change, so IsOwn decides: a visit still on its way isn't
    /// reported.
    /// </summary>
    public IVisitedFriend? GetVisitingFriend() => instanceManager.IsOwn ? null : _visit;

    public void Visit(string userId, string name, bool viewOnly = false)
    {
        // Checked before _visit is replaced, so a refused call leaves a current visit untouched.
        if (!IsInitialized || !instanceManager.IsOwn || instanceManager.Switching)
            return;
        _visit = new FriendParkVisit(_bus, instanceManager, userId, name, viewOnly);
        _visit.Execute();
    }

    public void GoBack() => _visit?.GoBack();

    protected override void InitializeSelf()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<ParkSwitchedMessage>(message => _visit = message.IsOwn ? null : _visit));
        IsInitializedSelf = true;
    }

    protected override void DeInitializeSelf() => _visit = null;
}
