namespace Tuppets.Friends;

/// <summary>The player's friends and their parks.</summary>
public interface IFriendsManager
{
    IFriendVisits Visits { get; }
}

public interface IFriendVisits
{
    /// <summary>The friend whose park the player looks at; none at home.</summary>
    IVisitedFriend? GetVisitingFriend();
}

public interface IVisitedFriend
{
    /// <summary>The player can only look.</summary>
    bool ViewOnly { get; }
}
