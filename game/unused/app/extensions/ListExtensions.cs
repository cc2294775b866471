/*
 * Shuffles lists in place and picks random elements, both with the world's shared random source.
 */
using Engine;

namespace Orvane.Extensions;

public static class ListExtensions
{
    public static void Shuffle<T>(this IList<T> list)
    {
        // Fisher-Yates from the end; i + 1 lets an element stay where it is.
        for (var i = list.Count - 1; i > 0; i--)
        {
            var other = World.Current.Random.Next(i + 1);
            (list[i], list[other]) = (list[other], list[i]);
        }
    }

    /// <summary>Of a list that is not empty.</summary>
    public static T GetRandomElement<T>(this IReadOnlyList<T> list) => list[World.Current.Random.Next(list.Count)];
}
