/*
 * Checks how TaskFactory turns a type name and string parameters into tasks whose progress follows
 * a count in Statistics. Factory and statistics share the bus of one Session, so raising a stat
 * moves a task that already exists. xUnit builds a new instance for each test case, which keeps
 * the counts of one row out of the next.
 */
using Tuppets.App.Tests;

namespace Tuppets.Progress.Tests;

public sealed class TaskFactoryTests : IDisposable
{
    private readonly Session _session = new();
    private readonly Statistics _statistics;
    private readonly TaskFactory _factory;

    public TaskFactoryTests()
    {
        _statistics = new Statistics(_session.Bus);
        _factory = new TaskFactory(_session.Bus, _statistics);
        // The factory knows types such as build by itself; this one is added here because its
        // handler needs the constants.
        _factory.AddTaskCreationHandler(WaitForEpochTask.TaskType, WaitForEpochTask.Handler(_session.Constants));
    }

    public void Dispose() => _session.Dispose();

    /// <summary>
    /// The stat rises by two before Initialize and by one after it: build then shows 1/5, but 3/5
    /// with progress_dependent=FALSE. The last check passes 1 as the starting count, so a total of
    /// 3 gives 2/5. The extra TaskStat must not displace the stat that a type already has.
    /// </summary>
    [Theory]
    [InlineData("build", "object_id=hut", "hut_built", 0)]
    [InlineData("build", "object_id=hut progress_dependent=FALSE", "hut_built", 2)]
    [InlineData("upgrade", "upgrade_id=roof", "roof_upgraded", 2)]
    [InlineData("birthBaby", "", "babies_born", 0)]
    [InlineData("animalEnterEnclosure", "animal_id=goat", "goat_enter_enclosure", 0)]
    [InlineData("expand", "", "zoo_extensions", 0)]
    [InlineData("accel", "", "buildings_accelerated", 0)]
    public void A_type_follows_its_count_with_or_without_what_was_before(string type, string parameters, string stat, int counted)
    {
        _factory.AddTaskStat(new TaskStat(type, "second choice"));
        var task = _factory.CreateTask(type, Params(parameters + " amount=5"), 0, false);
        _statistics.IncrementStat(stat, 2);
        Assert.Equal("0/5", task.ProgressText);
        task.Initialize(true);
        _statistics.IncrementStat(stat, 1);
        Assert.Equal($"{counted + 1}/5", task.ProgressText);

        // One that is loaded keeps the count at which it began.
        Assert.Equal("2/5", _factory.CreateTask(type, Params(parameters + " amount=5"), 1, true).ProgressText);
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(6, true)]
    public void The_story_waits_until_the_game_has_the_epoch(int newest, bool goesOn)
    {
        _session.Constants["evolevel_client_max"] = newest;
        Assert.Equal(goesOn, _factory.CreateTask("evolevelWait", Params("target_evolevel=6 start_evolevel=5"), 99, true).IsFinished);
    }

    /// <summary>
    /// Without an amount an upgrade reads 0/0 and still counts as finished.
    /// </summary>
    [Theory]
    [InlineData("upgrade", "upgrade_id=roof amount=4", "4/4")]
    [InlineData("upgrade", "upgrade_id=roof", "0/0")]
    [InlineData("evolevelWait", "target_evolevel=6 start_evolevel=5", "6/6")]
    public void A_finished_task_loads_with_or_without_an_amount(string type, string parameters, string text)
    {
        var task = _factory.CreateFinishedTask(type, Params(parameters));
        Assert.Equal((text, true, type == "upgrade"), (task.ProgressText, task.IsFinished, task.IconProvider != null));
    }

    [Fact]
    public void A_type_belongs_to_one_feature() => Assert.Throws<ArgumentException>(() => _factory.AddTaskCreationHandler("build", (_, _, _) => new FinishedTask(1)));

    /// <summary>
    /// RemoveEmptyEntries drops the blank before amount when a row has no parameters of its own. A
    /// key given twice would throw in ToDictionary.
    /// </summary>
    private static Dictionary<string, string> Params(string pairs) =>
        pairs.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=')).ToDictionary(pair => pair[0], pair => pair[1]);
}
