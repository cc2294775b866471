/*
 * Swaps two elements within the list itself; both are read before either is written, so equal
 * indexes change nothing.
 */
namespace Tuppets.Core;

public static class ListExtensions
{
    public static void Swap<T>(this IList<T> list, int n, int m) => (list[n], list[m]) = (list[m], list[n]);
}
