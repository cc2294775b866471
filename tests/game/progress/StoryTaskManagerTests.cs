/*
 * Checks StoryTaskManager on a small story in which epochs hold quests and finishing one quest can
 * set off others. Load puts the player's records in place, lets the manager ask for its templates
 * and answers. Tests then raise statistics or grant StoryTask rewards. Quests finish through the
 * real Statistics, TaskFactory and RewardManager, and _heard keeps the resulting messages in
 * order.
 */
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Items;
using Tuppets.Park.Tests;
using Tuppets.Ui;

namespace Tuppets.Progress.Tests;

public sealed class StoryTaskManagerTests : IDisposable
{
    /// <summary>
    /// Epoch e1 holds the group c with q1 and q2, and its reward opens e2, which holds deep. The
    /// order fields differ from the order in the text on purpose. q2 rewards q1 once more and a
    /// quest that does not exist, so a finish must survive both a circle and an unknown id.
    /// </summary>
    private const string Story = """
        {_id:'e2',type:'composite',order:2,rewards:[{type:'UnlockObject',params:{object_id:'later'}}],tasks:[
          {_id:'deep',type:'accel',params:{amount:'1'},rewards:[{type:'EvoLevel'},{type:'UnlockObject',params:{object_id:'on the way'}}]}]},
        {_id:'e1',type:'composite',order:1,rewards:[{type:'EvoLevel'},{type:'Employee'},{type:'UnlockObject',params:{object_id:'on arrival'}},{type:'StoryTask',params:{story_task_id:'e2'}}],tasks:[
          {_id:'c',type:'composite',show_popup:true,show_window:true,tasks:[
            {_id:'q1',type:'birthBaby',params:{amount:'2'},show_window:true,rewards:[{type:'StoryTask',params:{story_task_id:'q2'}}]},
            {_id:'q2',type:'upgrade',params:{amount:'1',upgrade_id:'roof'},rewards:[{type:'StoryTask',params:{story_task_id:'q1'}},{type:'StoryTask',params:{story_task_id:'nobody'}}]}]}]}
        """;

    /// <summary>
    /// The epoch, the group and q1 are under way, while q2 is locked. With a start count of 1, q1
    /// needs two births and so is done at three.
    /// </summary>
    private const string Begun = "{story_task_id:'e1',active:true,tasks:[{story_task_id:'c',active:true,tasks:[{story_task_id:'q1',active:true,start_count:1},{story_task_id:'q2'}]}]}";

    private readonly OwnPark _park = new();
    private readonly List<string> _heard = [];
    private readonly Statistics _statistics;
    private readonly RewardManager _rewards;
    private readonly StoryTaskManager _story;

    public StoryTaskManagerTests()
    {
        var (session, bus) = (_park.Session, _park.Session.Bus);
        _statistics = new Statistics(bus);
        _rewards = new RewardManager(new ProductService(session.Gateway), bus);
        // Does the part of the player's level, which the level message and popup depend on.
        _rewards.AddRewardHandler(RewardType.EvoLevel, _ => session.Player.EvoLevel++);
        session.Services.RegisterInstance<IRewardManager>(null, _rewards);
        _story = new StoryTaskManager(bus, new StoryTaskService(session.Gateway), new TaskFactory(bus, _statistics), _rewards);
        _ = bus.Subscribe<StoryTasksReceivedMessage>(_ => _heard.Add("loaded"));
        _ = bus.Subscribe<StoryTaskDoneMessage>(message => _heard.Add(message.Task.Id));
        _ = bus.Subscribe<NewEpochReachedMessage>(message => _heard.Add("level " + message.EpochLevel));
        _ = bus.Subscribe<ShowPopupMessage>(message => _heard.Add(message.PopupType == typeof(NewEpochUnlockedNotification) ? "level popup" : "popup"));
        _ = bus.Subscribe<Navigate>(_ => _heard.Add("window"));
    }

    public void Dispose() => _park.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_quest_finishes_a_whole_epoch_and_the_server_hears_of_the_parts_first(bool whileAway)
    {
        // Three births finish q1 during loading (3 - 1 = 2); with two, the first increment below
        // does it. The roof is already upgraded, so q2 is complete the moment it is given, and c
        // and e1 follow.
        _park.Session.Player.Statistics = new() { ["roof_upgraded"] = 1, ["babies_born"] = whileAway ? 3 : 2 };
        Load(Story, Begun);
        _statistics.IncrementStat("babies_born", 1);
        _statistics.IncrementStat("babies_born", 1);

        // What ended while the player was away is settled before the loaded message, and the
        // increments afterwards add nothing.
        Assert.Equal(whileAway, _heard[^1] == "loaded");
        // q1 is heard last but for the window, because its reward is handed out before its own
        // message and carries the whole chain inside it.
        Assert.Equal(["q2", "c", "e1", "level popup", "level 2", "popup", "q1", "window"], _heard.Except(["loaded"]));
        // The commands run the other way round: a quest is sent before whatever its reward
        // finishes, and a part before the whole.
        Assert.Equal(["q1", "q2", "c", "e1"], Regex.Matches(_park.SendBatch(), "story_task_id\":\"(\\w+)").Select(match => match.Groups[1].Value));
        // The reward of q2 names q1 again, yet a finished quest is not reopened.
        Assert.Equal((true, false, true), (_story.IsStoryTaskDone("q1"), _story.IsStoryTaskActive("q1"), _story.IsStoryTaskActive("e2")));
        var popup = new NewEpochUnlockedNotifcationData(_story);
        Assert.Equal(("e2", "e1"), (popup.StoryTask!.StoryTaskId, popup.StoryTaskPrevious!.StoryTaskId));
    }

    [Fact]
    public void A_quest_counts_from_its_reward_and_a_level_below_the_top_is_the_players_own()
    {
        _park.Session.Player.EvoLevel = 7;
        // Without records the whole story is locked, and the epochs come sorted by their order
        // field.
        Load(Story, "");
        Assert.Equal(["e1", "e2"], _story.GetUserStoryTasks()!.Select(epoch => epoch.StoryTaskId));
        // Done before the quest is given, so it must not count; deep is still active after the
        // grant.
        _statistics.IncrementStat("buildings_accelerated", 5);
        _rewards.GrantReward(new VOReward { Type = RewardType.StoryTask, Params = new() { ["story_task_id"] = "deep" } });
        Assert.True(_story.IsStoryTaskActive("deep"));
        _statistics.IncrementStat("buildings_accelerated", 1);
        // Only deep is heard. It is the sole part of e2, but that epoch is locked and does not
        // finish with it. The level goes from 7 to 8 by the reward.
        Assert.Equal(["loaded", "deep", "level popup", "level 8"], _heard);
    }

    [Fact]
    public void A_quest_that_is_given_a_second_time_keeps_its_count()
    {
        _park.Session.Player.Statistics = new() { ["babies_born"] = 1 };
        Load(Story, Begun);
        _statistics.IncrementStat("babies_born", 1);
        // One of two births is counted by now. If this grant reset the count, the next birth would
        // not be enough.
        _rewards.GrantReward(new VOReward { Type = RewardType.StoryTask, Params = new() { ["story_task_id"] = "q1" } });
        _statistics.IncrementStat("babies_born", 1);
        Assert.True(_story.IsStoryTaskDone("q1"));
    }

    [Theory]
    [InlineData("{_id:'bad',type:'juggle',params:{amount:'1'}},")]
    [InlineData("{_id:'bad',type:'build',params:{amount:'1'}},")]
    [InlineData("{_id:'bad',type:'accel',params:{amount:'many'}},")]
    [InlineData("{_id:'bad',type:'accel',params:null},")]
    [InlineData("{_id:'bad',type:'composite'},")]
    [InlineData("")]
    public void A_record_of_no_use_stays_locked_and_the_rest_goes_on(string template)
    {
        Load(template + Story, "{story_task_id:'bad',active:true}," + Begun);
        // Granting the broken quest must not open it either.
        _rewards.GrantReward(new VOReward { Type = RewardType.StoryTask, Params = new() { ["story_task_id"] = "bad" } });
        Assert.Equal((true, false), (_story.IsInitialized, _story.IsStoryTaskActive("bad")));
        // The good records still work: 3 - 1 = 2 births finish q1, whose reward opens q2.
        _statistics.IncrementStat("babies_born", 3);
        Assert.True(_story.IsStoryTaskActive("q2"));
    }

    [Fact]
    public void An_epoch_brings_what_the_one_before_and_its_own_parts_unlock()
    {
        Load(Story, Begun);
        // Nothing comes before e1 and its parts unlock nothing. Its own unlock counts for e2.
        Assert.Empty(_story.GetEpochUnlocks("e1")!);
        // The first comes from the reward of e1, the second from deep inside e2. The unlock in
        // e2's own reward is left out, as it belongs to what follows.
        Assert.Equal(["on arrival", "on the way"], _story.GetEpochUnlocks("e2")!.Select(reward => reward.Params["object_id"]));
        // Level, unlock and story rewards are left out, so only the employee remains.
        Assert.Equal(RewardType.Employee, Assert.Single(_story.GetEpochRewards("e1")!).Type);
        // A group inside an epoch is not an epoch, which gives null and not an empty list.
        Assert.Equal((null, null), (_story.GetEpochUnlocks("c"), _story.GetEpochRewards("c")));
    }

    [Fact]
    public void The_quests_of_a_session_that_has_ended_count_no_more()
    {
        Load(Story, Begun);
        // The tasks of the first session must let go of the bus here; otherwise q1 would be heard
        // twice below.
        _story.DeInitialize();
        Assert.Null(_story.GetStoryTaskById("q1"));
        Load(Story, Begun);
        _statistics.IncrementStat("babies_born", 3);
        Assert.Equal(["loaded", "loaded", "q1", "window"], _heard);
    }

    /// <summary>
    /// The order matters: the records and statistics reach their users first, then Initialize sends
    /// the request that the last step answers. JObject turns the loose notation of the constants
    /// into strict JSON, and an empty records text gives an empty list.
    /// </summary>
    private void Load(string templates, string records)
    {
        var session = _park.Session;
        session.Player.StoryTasks = JsonConvert.DeserializeObject<List<VOUserStoryTask>>($"[{records}]")!;
        session.Bus.Publish(new UserDataReceivedMessage(this, session.Player));
        _story.Initialize();
        session.Answer(Newtonsoft.Json.Linq.JObject.Parse("{result:{templates:[" + templates + "]}}").ToString());
    }
}
