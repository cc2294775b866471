namespace Tuppets.Core;

/// <summary>Whether an entity may be removed now and, if not, the reason to show the player.</summary>
public abstract class EntityRemovalCancelResult
{
    public static readonly EntityRemovalCancelResult Empty = new EmptyResult();

    public abstract bool CanEntityBeRemoved { get; }

    public abstract string? ReasonDisplay { get; }

    private sealed class EmptyResult : EntityRemovalCancelResult
    {
        public override bool CanEntityBeRemoved => true;

        public override string? ReasonDisplay => null;
    }
}
