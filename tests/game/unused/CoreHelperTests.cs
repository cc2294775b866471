/*
 * Checks collection helpers and Observable, including when errors appear and what an observer may
 * do.
 */
using Engine;

namespace Tuppets.Core.Tests;

public class CoreHelperTests
{
    /// <summary>
    /// "pea" and "yam" share the length 3 and keep their order; an empty source gives an empty
    /// result.
    /// </summary>
    [Fact]
    public void All_elements_with_the_smallest_key_are_found()
    {
        string[] words = ["cabbage", "pea", "bean", "yam"];
        Assert.Equal(["pea", "yam"], words.ElemenentWithMin(word => word.Length));
        Assert.Empty(Array.Empty<string>().ElemenentWithMin(word => word.Length));
    }

    [Fact]
    public void Random_elements_are_distinct_and_checked_when_read()
    {
        using var world = new World();
        int[] numbers = [1, 2, 3, 4];
        Assert.Equal(numbers, numbers.GetRandomDistinctElements(4).Order());
        Assert.Empty(numbers.GetRandomDistinctElements(-1));
        // Asking for five of four elements raises no error here, only when the first element is
        // read.
        var tooMany = numbers.GetRandomDistinctElements(5);
        var error = Assert.Throws<ArgumentException>("count", () => tooMany.First());
        Assert.StartsWith("count > this.Count", error.Message);
    }

    [Fact]
    public void An_observed_value_cannot_be_set_by_its_observers()
    {
        var value = new Observable<int>(1);
        var changes = 0;
        // The observer tries to write 5 during the notification, which is ignored. Setting 2 again
        // still notifies, hence two changes.
        value.ValueChanged += () =>
        {
            changes++;
            value.Value = 5;
        };
        value.SetValue(2);
        value.Value = 2;
        Assert.Equal(2, (int)value);
        Assert.Equal(2, changes);
        Assert.Throws<InvalidCastException>(() => value.SetValue("three"));
    }
}
