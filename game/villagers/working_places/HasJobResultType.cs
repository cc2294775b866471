namespace Tuppets.Villagers;

/// <summary>
/// What a working place says to a villager who wants to work there. Features add answers of their own, as read-only
/// properties of a class derived from this one.
/// </summary>
public class HasJobResultType
{
    private static int _nextType;

    protected HasJobResultType() => InternalType = _nextType++;

    public static HasJobResultType None { get; } = new();

    public static HasJobResultType Accept { get; } = new();

    public static HasJobResultType MissingTool { get; } = new();

    public static HasJobResultType TooManyWorkers { get; } = new();

    public static HasJobResultType WorkersFoodNeeded { get; } = new();

    public static HasJobResultType WrongLifePhase { get; } = new();

    public static HasJobResultType EmployeeDead { get; } = new();

    /// <summary>Other numbers in each run: only to be compared.</summary>
    public int InternalType { get; }

    /// <summary>No answer at all equals nothing, not even itself.</summary>
    public static bool operator ==(HasJobResultType? a, HasJobResultType? b) => a is not null && b is not null && a.Equals(b);

    public static bool operator !=(HasJobResultType? a, HasJobResultType? b) => !(a == b);

    public static HasJobResultType Add() => new();

    public override bool Equals(object? obj) => obj is HasJobResultType other && other.InternalType == InternalType;

    public override int GetHashCode() => InternalType.GetHashCode();
}
