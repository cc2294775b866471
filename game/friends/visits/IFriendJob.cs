namespace Tuppets.Friends;

/// <summary>Something that a visitor can do in a friend's park.</summary>
public interface IFriendJob
{
    bool IsDone { get; }

    /// <summary>From now on it can be done.</summary>
    void Spawn();
}

/// <summary>A module whose entity has something to do for visitors.</summary>
public interface IFriendJobProvider
{
    List<IFriendJob> GetPotentialFriendJobs();
}
