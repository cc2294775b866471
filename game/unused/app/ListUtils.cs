/*
 * Tells whether two sequences share an element, stopping at the first match.
 */
namespace Tuppets.App;

public static class ListUtils
{
    public static bool ContainsAny<T>(IEnumerable<T> myList, IEnumerable<T> anotherList) => myList.Any(anotherList.Contains);
}
