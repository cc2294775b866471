using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Buildings;

public interface IUnlockable
{
    MongoId Id { get; }
}

public enum LockType
{
    unlocked = 0,
    locked = 1,
}

public static class UnlockableExtension
{
    /// <summary>A plan without a lock is there from the start; everything else has to be earned.</summary>
    public static bool IsUnlocked(this IUnlockable unlockable) =>
        ServiceLocator.Get<IConstructionManager>().GetPlan(unlockable.Id) is { Lock: LockType.unlocked }
        || ServiceLocator.Get<IUnlockManager>().IsObjectUnlocked(unlockable.Id);
}
