using System.Collections;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Friends;

/// <summary>The way to a friend's park and back, both behind the loading screen.</summary>
public class FriendParkVisit(IMessageBus bus, IInstanceManager instanceManager, string userId, string name, bool viewOnly) : IVisitedFriend
{
    private readonly List<IFriendJob> _jobs = [];
    private Instance? _park;
    private bool _isLeaving;

    public bool ViewOnly { get; } = viewOnly;

    public IReadOnlyList<IFriendJob> Jobs => _jobs;

    private bool IsThere => _park != null && instanceManager.Friend == _park;

    public void Execute()
    {
        bus.Publish(new ShowLoadingScreenMessage("", this) { UserName = name });
        bus.Publish(new SwitchToFriendParkMessage(this, userId, OnArrived));
    }

    public void GoBack()
    {
        if (!IsThere || _isLeaving)
            return;
        _isLeaving = true;
        bus.Publish(new ShowLoadingScreenMessage("", this));
        ServiceLocator.Get<ICoroutineStarter>().StartCoroutine(Leave());
    }

    private void OnArrived()
    {
        _park = instanceManager.Friend;
        if (!ViewOnly && _park != null)
        {
            var providers = _park.EntityManager.GetEntities().SelectMany(entity => entity.GetModules<IFriendJobProvider>());
            _jobs.AddRange(providers.SelectMany(provider => provider.GetPotentialFriendJobs()));
            _jobs.ForEach(job => job.Spawn());
        }
        HideLoadingScreen();
    }

    // The screen is drawn before the long frame in which the parks change.
    private IEnumerator Leave()
    {
        yield return null;
        yield return null;
        // A session that has ended meanwhile has taken the player home, and needs the screen itself.
        if (IsThere)
            bus.Publish(new SwitchToOwnParkMessage(this, HideLoadingScreen));
    }

    private void HideLoadingScreen() => bus.Publish(new HideLoadingScreenMessage(this));
}
