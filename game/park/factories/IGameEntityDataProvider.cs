namespace Tuppets.Park;

public interface IGameEntityDataProvider
{
    string Id { get; }

    void CommitEntityCreation();

    void CommitEntityRemoval();

    /// <param name="premiumMove">The player paid for the move.</param>
    void CommitUpdate(bool premiumMove);
}
