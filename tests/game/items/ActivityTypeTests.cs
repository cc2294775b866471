/*
 * Checks when offered activities satisfy needed ones, by one match or by all; case matters.
 */
namespace Tuppets.Items.Tests;

public sealed class ActivityTypeTests
{
    /// <summary>
    /// Null needs and needs containing "none" are met even by a null offer, whereas an empty list
    /// is not.
    /// </summary>
    [Theory]
    [InlineData(null, null, true, true)]
    [InlineData("", "a", false, true)]
    [InlineData("", null, false, false)]
    [InlineData("a none", null, true, true)]
    [InlineData("a b", "b", true, false)]
    [InlineData("a b", "c b a", true, true)]
    [InlineData("hunt", "Hunt", false, false)]
    [InlineData("a", "none", false, false)]
    public void A_job_is_met_by_one_or_by_all(string? needed, string? offered, bool byOne, bool byAll) =>
        Assert.Equal((byOne, byAll), (Types(needed).IsMet(Types(offered)), Types(needed).IsMetCompletely(Types(offered))));

    private static List<ActivityType>? Types(string? text) => text?.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(type => new ActivityType(type)).ToList();
}
