namespace Tuppets.Items;

/// <summary>Whether what a villager offers is what some work asks for. No list, or "none" in it, asks for nothing.</summary>
public static class ActivityTypeExtensions
{
    /// <summary>One of them is enough; an empty list can't be met.</summary>
    public static bool IsMet(this IEnumerable<ActivityType>? types, IEnumerable<ActivityType>? compareWith) =>
        types == null || types.IsNone() || types.Contains(compareWith);

    public static bool IsMetCompletely(this IEnumerable<ActivityType>? types, IEnumerable<ActivityType>? compareWith) =>
        types == null || types.IsNone() || (compareWith != null && types.All(type => compareWith.Any(offered => offered == type)));

    /// <summary>Whether the two share a type; "none" is one like any other here.</summary>
    public static bool Contains(this IEnumerable<ActivityType>? types, IEnumerable<ActivityType>? compareWith) =>
        types != null && compareWith != null && types.Any(type => compareWith.Any(offered => offered == type));

    public static IEnumerable<ActivityType> AsList(this ActivityType type) => [type];

    public static bool IsNone(this IEnumerable<ActivityType>? types) => types?.Any(type => type == ActivityType.NONE) == true;
}
