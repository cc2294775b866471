/*
 * Holds the ids that the player has unlocked. The user data replaces the whole set, while rewards
 * and UnlockObject add single ids. Each change is made before its message goes out, so a
 * subscriber that asks IsObjectUnlocked already gets the new answer.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Buildings;

public class UnlockManager : InitializableService, IUnlockManager
{
    private HashSet<MongoId> _unlocked = [];

    public UnlockManager(IMessageBus bus, IRewardManager rewardManager) : base(bus)
    {
        _ = bus.Subscribe<UserDataReceivedMessage>(OnUserData);
        rewardManager.AddRewardHandler(RewardType.UnlockObject, reward => Unlock(reward["object_id"]));
    }

    public override int PriorityNum => 9;

    public virtual bool IsObjectUnlocked(MongoId identifier) => _unlocked.Contains(identifier);

    public virtual void UnlockObject(string id)
    {
        // An id that is already held is not announced again here, whereas a reward goes straight
        // to Unlock and publishes each time.
        if (!IsObjectUnlocked(id))
            Unlock(id);
    }

    protected override void InitializeSelf() => IsInitializedSelf = true;

    protected override void DeInitializeSelf() => _unlocked = [];

    private void Unlock(string id)
    {
        _unlocked.Add(id);
        _bus.Publish(new UnlockedObjectMessage(this, id));
    }

    private void OnUserData(UserDataReceivedMessage message)
    {
        _unlocked = message.UserData.UnlockedObjects ?? [];
        _bus.Publish(new UnlockedObjectsReceivedMessage(this));
    }
}
