/*
 * Checks the rules of work mostly on a StandInJob and by direct calls instead of walks: how long
 * work takes, why a villager is refused and which icon explains it. Each test starts its own game,
 * changes single values of the job or the villager and compares the answer with a fixed one. The
 * order of the changes matters in the tests of time and of refusal, because they build on the
 * state left by the step before.
 */
using Tuppets.App;
using Tuppets.Faith;
using Tuppets.Progress;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

public sealed class WorkRuleTests
{
    [Fact]
    public void Work_is_timed_by_hands_option_and_boost()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var job = new StandInJob(game);
        // Returns the whole seconds left, or null if no work is running. The bonuses are applied
        // one after the other, as if workers came and went.
        long? Time(float duration, int? option, params float[] bonuses)
        {
            // Ends the former run first, or its remaining time would be carried into this one.
            job.UpdateWorkTime(0);
            (job.Duration, job.WorkingPlaceData.WorkingOption) = (duration, option);
            Array.ForEach(bonuses, job.UpdateWorkTime);
            return (long?)(job.CompletionTime is { } end ? end - EpochTime.NOW() : (double?)null);
        }

        // 99.9 is cut to 99, and 10 seconds with a bonus of 3 give 3. Option 4 takes a quarter,
        // where 25.25 is rounded up to 26, and option 2 takes eight times as long, which is 800. A
        // bonus that falls to 0 or is NaN leaves no end.
        Assert.Equal([99, 3, 26, 800, null, null], [Time(99.9f, null, 1), Time(10, null, 3), Time(101, 4, 1), Time(100, 2, 1), Time(100, null, 1, 0), Time(100, null, float.NaN)]);
        // What is left counts in whole seconds.
        Assert.InRange(Time(100, null, 1, 2)!.Value, 49, 50);
        // At a bonus of 2 the 80 seconds become 40. If 39 or 40 whole seconds are left when the
        // bonus falls to 1, they double to 78 or 80.
        Assert.InRange(Time(80, null, 2, 1)!.Value, 78, 80);

        var boost = new VOReward { Type = RewardType.Boost, Params = new() { ["boost_type"] = "pray", ["factor"] = "0.5" } };
        // Two boosts of 0.5 multiply, so 100 seconds become 25. They hold for praying only, and
        // the field keeps its factor of 1.
        game.Get<IRewardManager>().GrantRewards([boost, boost]);
        Assert.Equal((25, 1), (Time(100, null, 1), game.Get<IBoostManager>().GetBoostForWorkingPlace(WorkingPlaceType.FIELD)));
        Assert.Throws<NotImplementedException>(() => ((BoostManager)game.Get<IBoostManager>()).SetBoost(WorkingPlaceType.PRAY, 1));

        Assert.Equal([(1, 60, 1, 0), (2, 480, 1.5f, 0), (3, 2160, 2.5f, 0), (4, 15, 1f, 1)], WorkingOption.CreateOptions(60, 4).Select(o => (o.Option, o.Duration, o.ResultFactor, o.Premuim)));
        job.WorkingPlaceData.WorkingOption = 2;
        // The 60 counts with the result factor 1.5 of option 2, which gives 90.
        Assert.Equal(90, job.CountPlainTime(60, 480));
    }

    /// <summary>
    /// Locking a slot must not swallow the tool in it: it goes to the stock, and the slot is left
    /// empty.
    /// </summary>
    [Fact]
    public void A_pocket_that_is_locked_gives_its_tool_back()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Villager(0, tools: ["product_biface"]));
        var inventory = game.Villagers[0].Employee.Inventory!;
        var slot = inventory.Slots.First();
        new LockInventorySlotCommand(slot, inventory).Execute();
        Assert.Equal((1, null, true), (game.Stock("product_biface"), slot.Equipment, slot.Locked));
        game.AssertBothSidesAgree();
    }

    /// <summary>
    /// The job and the villager begin with all faults at once. Each step expects the first fault
    /// that is still there and mends only that one, so the list is also the order of the checks.
    /// The job's answer None comes before age and tools, but a reason of its own comes last, after
    /// the food.
    /// </summary>
    [Fact]
    public void The_first_thing_that_is_wrong_is_the_answer()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Food(4).Villager(0, tools: ["product_biface"]));
        var villager = game.Villagers[0];
        var own = HasJobResultType.Add();
        var job = new StandInJob(game)
        {
            Room = 0,
            Answer = HasJobResultType.None,
            ValidLifePhases = [1],
            ActivityTypes = ["cutting", "mining"],
            NeedsAllActivityTypes = true,
            NeededFood = 5,
        };
        var age = villager.Employee.Age;
        // An age equal to the life span already counts as dead.
        villager.Employee.Age = villager.Employee.LifeSpan;
        (HasJobResultType Answer, Action Mend)[] steps =
        [
            (HasJobResultType.EmployeeDead, () => villager.Employee.Age = age),
            (HasJobResultType.TooManyWorkers, () => job.Room = 1),
            (HasJobResultType.None, () => job.Answer = own),
            (HasJobResultType.WrongLifePhase, () => job.ValidLifePhases = null),
            (HasJobResultType.MissingTool, () => job.NeedsAllActivityTypes = false),
            (HasJobResultType.WorkersFoodNeeded, () => job.NeededFood = 4),
            (own, () => job.Answer = HasJobResultType.Accept),
        ];
        foreach (var (answer, mend) in steps)
        {
            // Compares the kind of the answer only, not the whole result.
            Assert.Equal(answer.InternalType, job.Assignment.CouldAccept(villager).InternalType);
            mend();
        }
        Assert.Equal(HasJobResultType.Accept, job.Assignment.CouldAccept(villager));

        // The popup that tells of a death may wait for long.
        villager.Employee.Age = villager.Employee.LifeSpan;
        // Even after the death has been checked, and while its popup may still be open, the
        // villager must be refused as dead.
        villager.Owner.GetModule<EmployeeDeathModule>()!.CheckDeath(true);
        Assert.Equal(HasJobResultType.EmployeeDead, job.Assignment.CouldAccept(villager));
    }

    [Theory]
    [InlineData(LifePhase.CHILD, VOEmployee.ICON_WRONG_LIFE_PHASE)]
    [InlineData(LifePhase.TEEN, null)]
    [InlineData(LifePhase.ADULT, VOEmployee.ICON_WRONG_LIFE_PHASE_TOO_OLD)]
    [InlineData(LifePhase.ELDER, VOEmployee.ICON_WRONG_LIFE_PHASE_TOO_OLD)]
    public void Who_has_the_wrong_age_for_a_job_sees_why(uint phase, string? icon)
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var villager = game.Villagers[0];
        var job = new StandInJob(game);
        var pins = game.Listen<ShowPinMessage>();
        villager.Employee.LifePhase = phase;
        job.Assignment.VisualizeCause(HasJobResultType.WrongLifePhase, villager);
        // No pin at all gives null, as for the teen. Two different icons would make
        // SingleOrDefault throw, while the same one shown twice is accepted.
        Assert.Equal(icon, pins.Select(pin => pin.Config.PinType).Distinct().SingleOrDefault());
    }
}
