using Engine;

namespace Tuppets.Villagers;

/// <summary>How the tribe stays colourful: whatever is chosen for a villager is what the fewest have.</summary>
internal static class Rarest
{
    private const float Half = 0.5f;

    /// <summary>Among equals a coin decides, once for each that follows.</summary>
    /// <returns>None when there is nothing to choose from.</returns>
    public static T? Choose<T>(IEnumerable<T> choices, Func<T, int> count)
        where T : class
    {
        T? choice = null;
        var best = int.MaxValue;
        foreach (var other in choices)
        {
            var found = count(other);
            if (found < best || (found == best && World.Current.Random.NextSingle() > Half))
                (choice, best) = (other, found);
        }
        return choice;
    }
}
