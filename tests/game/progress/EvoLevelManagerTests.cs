/*
 * Checks that EvoLevelManager is ready only once its request is answered, and that it finds a
 * level's data by number, giving null for a level it does not know.
 */
using Tuppets.App.Tests;

namespace Tuppets.Progress.Tests;

public sealed class EvoLevelManagerTests : IDisposable
{
    private readonly Session _session = new();

    public void Dispose() => _session.Dispose();

    [Fact]
    public void The_first_row_of_a_level_holds()
    {
        var levels = new EvoLevelManager(_session.Bus, new EvoLevelService(_session.Gateway));
        Assert.Null(levels.GetEvoLevelData(1));
        levels.Initialize();
        Assert.False(levels.IsInitialized);
        // Level 1 comes twice, once as text and once as a number; the earlier row with 3 wins over
        // 4.
        _session.Answer("""{"result":[{"_id":3,"population_limit":9},{"_id":"1","population_limit":3},{"_id":2,"population_limit":5},{"_id":1,"population_limit":4}]}""");
        Assert.True(levels.IsInitialized);
        Assert.Equal([3, 5, 9], new[] { 1, 2, 3 }.Select(level => levels.GetEvoLevelData(level)!.PopulationLimit));
        Assert.Null(levels.GetEvoLevelData(4));
    }
}
