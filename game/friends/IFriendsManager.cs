namespace Tuppets.Friends;

/// <summary>The player's friends and their parks.</summary>
public interface IFriendsManager
{
    IFriendVisits Visits { get; }

    /// <summary>How many friends the player can have.</summary>
    int MaxFriendSlots { get; }

    void AddFriendSlots(int count);

    /// <summary>The player has taken the points that friends have left: the villagers hurry for some minutes more.</summary>
    void OnFriendPointsFetched();
}

public interface IFriendVisits
{
    /// <summary>The friend whose park the player looks at; none at home.</summary>
    IVisitedFriend? GetVisitingFriend();

    /// <summary>Does nothing unless the player is at home.</summary>
    void Visit(string userId, string name, bool viewOnly = false);

    /// <summary>Does nothing unless a friend's park stands.</summary>
    void GoBack();
}

public interface IVisitedFriend
{
    /// <summary>The player can only look.</summary>
    bool ViewOnly { get; }

    /// <summary>What the player can do for the friend.</summary>
    IReadOnlyList<IFriendJob> Jobs { get; }
}
