using Engine;

namespace Tuppets.Core;

public static class EnumerableExtensions
{
    /// <summary>The source itself if it can be enumerated more than once at no cost, else a copy.</summary>
    public static IEnumerable<T> AsMultiEnumerable<T>(this IEnumerable<T> source)
    {
        ArgumentNullException.ThrowIfNull(source);
        return source is ICollection<T> or IReadOnlyCollection<T> ? source : source.ToArray();
    }

    /// <summary>All elements with the smallest key, in their order.</summary>
    public static IEnumerable<T> ElemenentWithMin<T, TKey>(this IEnumerable<T> source, Func<T, TKey> func)
        where TKey : IComparable<TKey>
    {
        var elements = source.AsMultiEnumerable();
        var smallest = elements.Where(element => element is not null).Select(func).DefaultIfEmpty().Min();
        return elements.Where(element => element is not null && func(element).CompareTo(smallest) == 0);
    }

    /// <summary>Elements at different random places of the list, in random order. Nothing is picked, nor checked, before the result is read.</summary>
    public static IEnumerable<T> GetRandomDistinctElements<T>(this IList<T> list, int count)
    {
        if (list.Count < count)
            throw new ArgumentException("count > this.Count", nameof(count));
        var places = Enumerable.Range(0, list.Count).ToList();
        for (; count > 0; count--)
        {
            var pick = World.Current.Random.Next(places.Count);
            var place = places[pick];
            places.RemoveAt(pick);
            yield return list[place];
        }
    }

    public static IEnumerable<T> Yield<T>(this T item)
    {
        yield return item;
    }

    public static List<T>? AsList<T>(this IEnumerable<T>? source) => source == null ? null : source as List<T> ?? [.. source];

    public static T[]? AsArray<T>(this IEnumerable<T>? source) => source == null ? null : source as T[] ?? [.. source];
}
