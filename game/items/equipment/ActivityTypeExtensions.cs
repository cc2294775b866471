namespace Tuppets.Items;

/// <summary>Compares what a job asks for with what a villager offers. A job without a list, or with "none" in it, asks for nothing.</summary>
public static class ActivityTypeExtensions
{
    /// <summary>One of the types is enough, so an empty list is met by nobody.</summary>
    public static bool IsMet(this IEnumerable<ActivityType>? types, IEnumerable<ActivityType>? compareWith) =>
        types == null || types.IsNone() || types.Contains(compareWith);

    /// <summary>Each of the types is needed.</summary>
    public static bool IsMetCompletely(this IEnumerable<ActivityType>? types, IEnumerable<ActivityType>? compareWith) =>
        types == null || types.IsNone() || (compareWith != null && types.All(type => compareWith.Any(offered => offered == type)));

    /// <summary>Whether the two share a type; here "none" is one like any other.</summary>
    public static bool Contains(this IEnumerable<ActivityType>? types, IEnumerable<ActivityType>? compareWith) =>
        types != null && compareWith != null && types.Any(type => compareWith.Any(offered => offered == type));

    public static List<ActivityType> AsList(this ActivityType type) => [type];

    public static bool IsNone(this IEnumerable<ActivityType>? types) => types?.Any(type => type == ActivityType.NONE) == true;
}
