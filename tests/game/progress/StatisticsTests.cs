/*
 * Checks the Statistics counters and the tasks that count with them. Statistics publishes a
 * message for a change, StatisticChangedTrigger passes it to a CountingTask, and
 * StatisticTaskProgress tells the task how far the counter has come. The player's record replaces
 * the counters once the user data arrives, so a test that needs both has to publish it first.
 */
using Tuppets.App;
using Tuppets.App.Tests;

namespace Tuppets.Progress.Tests;

public sealed class StatisticsTests : IDisposable
{
    private readonly Session _session = new();
    private readonly List<string> _events = [];
    private readonly Statistics _statistics;

    public StatisticsTests()
    {
        _statistics = new Statistics(_session.Bus);
        // The invariant format writes 2.5 with a point whatever the culture of the machine.
        _ = _session.Bus.Subscribe<StatisticChangedMessage>(m => _events.Add(FormattableString.Invariant($"{m.Stat} {m.OldValue}>{m.NewValue}")));
        _ = _session.Bus.Subscribe<StatisticsReceivedMessage>(_ => _events.Add("received"));
    }

    public void Dispose() => _session.Dispose();

    [Fact]
    public void Counts_are_those_of_the_players_record()
    {
        Assert.Equal(0, _statistics.GetStatValue("hut_built"));
        // Counted before the player's record is known, and gone once it arrives: the count is 0
        // again below and never enters the record.
        _statistics.IncrementStat("hut_built", 2);
        _session.Player.Statistics["prayed"] = 1;
        _session.Bus.Publish(new UserDataReceivedMessage(this, _session.Player));
        Assert.Equal((0, 1), (_statistics.GetStatValue("hut_built"), _statistics.GetStatValue("prayed")));
        // Adding 0 is still reported, as 1>1.
        _statistics.IncrementStat("prayed", 0);
        _statistics.IncrementStat("prayed", 1.5f);
        Assert.Equal(["hut_built 0>2", "received", "prayed 1>1", "prayed 1>2.5"], _events);
        // The counters are not a copy: the increment stands in the player's own dictionary.
        Assert.Equal(2.5f, _session.Player.Statistics["prayed"]);
        Assert.False(_session.Player.Statistics.ContainsKey("hut_built"));
    }

    [Fact]
    public void A_task_counts_from_its_beginning()
    {
        _statistics.IncrementStat("wood_collected", 7);
        // The last argument makes the task count from its start, so the 7 collected before do not
        // matter.
        var task = new CountingTask(3, 0, false, new StatisticTaskProgress(_statistics, "wood_collected", true));
        task.AddTrigger(new StatisticChangedTrigger(_session.Bus, "wood_collected"));
        var finished = 0;
        task.OnTaskFullfilled += (_, _) =>
        {
            // Ended while the news of it is still being told.
            finished++;
            // Calls back into the task from its own event, which must neither throw nor raise the
            // event again.
            task.Done();
        };
        _statistics.IncrementStat("wood_collected", 1);
        Assert.Equal(0, task.CurrentProgress);
        // The starting point is taken here, at 7 + 1 = 8, so the text begins at 0/3.
        task.Initialize(true);
        Assert.Equal("0/3", task.ProgressText);
        _statistics.IncrementStat("stone_collected", 9);
        _statistics.IncrementStat("wood_collected", 1.5f);
        Assert.Equal(("1.5/3", 0.5f), (task.ProgressText, task.ProgressPercent));
        // The task now has 1.5 + 5 = 6.5, and the text stops at 3/3. The next increment must not
        // finish it a second time.
        _statistics.IncrementStat("wood_collected", 5);
        _statistics.IncrementStat("wood_collected", 5);
        Assert.Equal((1, "3/3", false), (finished, task.ProgressText, task.IsActive));
    }

    [Theory]
    [InlineData(false, 0, true)]
    [InlineData(true, 0, false)]
    public void A_task_may_count_what_was_done_before(bool fromNow, float start, bool finished)
    {
        _statistics.IncrementStat("hut_built", 2);
        // The two counters are added up: 2 huts and no tents reach the goal of 2, unless only what
        // comes from now on counts.
        var task = new CountingTask(2, start, true, new StatisticTaskProgress(_statistics, ["hut_built", "tent_built"], fromNow));
        task.Initialize(true);
        Assert.Equal(finished, task.IsFinished);
    }
}
