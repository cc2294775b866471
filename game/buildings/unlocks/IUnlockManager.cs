using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Buildings;

/// <summary>The plans and features that the player has earned.</summary>
public interface IUnlockManager
{
    bool IsObjectUnlocked(MongoId identifier);

    /// <summary>The server doesn't learn of it.</summary>
    void UnlockObject(string id);

    bool IsInitialized { get; }
}

public class UnlockedObjectMessage(object sender, MongoId unlockedObjectId) : MessageBase(sender)
{
    public MongoId UnlockedObjectId { get; } = unlockedObjectId;
}

/// <summary>The player's record has brought all that is unlocked.</summary>
public class UnlockedObjectsReceivedMessage(object sender) : MessageBase(sender);
