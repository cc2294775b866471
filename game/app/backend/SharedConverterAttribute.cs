namespace Tuppets.App;

/// <summary>
/// Marks a JSON converter that every call uses. Marked classes are found by themselves; the one with the smallest
/// place is asked first. Places: 1 bool, 2 server times, 3 dates, 4 building types, 5 tutorial progress, 6 ids,
/// 7 working places, 8 activities, 9 skills, 10 upgrades, 11 shop prices, 12 and 13 time challenges,
/// 14 rewards.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class SharedConverterAttribute(int place) : Attribute
{
    public int Place { get; } = place;
}
