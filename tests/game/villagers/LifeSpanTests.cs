/*
 * Checks how villagers grow older and what a new phase of life brings. AdvanceSimulation adds the
 * age gained in the park, while UpdateSimulation compares age and phase and then changes looks,
 * experience and home. The tests set the villager's data directly and call the LifeSpanModule
 * themselves, without waiting for ticks.
 */
using Tuppets.Park;

namespace Tuppets.Villagers.Tests;

public sealed class LifeSpanTests : IDisposable
{
    private readonly Tribe _tribe = new();

    public void Dispose() => _tribe.Dispose();

    [Theory]
    [InlineData(0, 1)]
    [InlineData(99, 1)]
    [InlineData(100, 2)]
    [InlineData(5000, 4)]
    public void A_phase_begins_exactly_at_its_age(ulong age, uint phase) => Assert.Equal(phase, LifePhase.GetLifePhase(age));

    /// <summary>
    /// Only the start age has an upper bound on its input; an age beyond the last phase, such as
    /// 5000, simply stays in phase 4.
    /// </summary>
    [Fact]
    public void There_is_no_fifth_phase() => Assert.Throws<ArgumentOutOfRangeException>(() => LifePhase.GetStartAge(5));

    /// <summary>
    /// A start villager without a home stays at 200. With a home, or born in the park, the gain of
    /// 60 is added.
    /// </summary>
    [Theory]
    [InlineData(WorkerType.Start, null, 200)]
    [InlineData(WorkerType.Start, "hut", 260)]
    [InlineData(WorkerType.Born, null, 260)]
    public void The_first_villagers_begin_to_age_with_a_home(WorkerType type, string? home, ulong age)
    {
        var villager = Tribe.Man("a");
        (villager.WorkerType, villager.LivingPlaceId) = (type, home);
        _tribe.Arrive(villager);
        Life("a").AdvanceSimulation(new ParkState { EmployeeAgeGain = 60 });
        Assert.Equal(age, villager.Age);
    }

    [Fact]
    public void New_looks_come_with_a_new_phase_but_not_at_work()
    {
        var child = Tribe.Man("a", phase: 1);
        child.Parts = ["face_c", ""];
        var news = new List<uint>();
        _ = _tribe.Session.Bus.Subscribe<LifePhaseChangedMessage>(message => news.Add(message.Employee.LifePhase));
        _tribe.Arrive(child);
        (child.Age, child.WorkingPlaceId) = (450, "field");
        Life("a").UpdateSimulation();
        Assert.Equal(1u, child.LifePhase);
        child.WorkingPlaceId = null;
        Life("a").UpdateSimulation();
        Life("a").UpdateSimulation();
        Assert.Equal((4u, "face_b", 90ul), (child.LifePhase, child.Parts[0], child.Experience.Max));
        Assert.Equal([4u], news);
        Assert.Contains("setEmployeeParts", _tribe.Yard.Park.SendBatch());
        Assert.Equal("maleLifePhase4", Life("a").GetSkinNameForComponent(new()));
    }

    /// <summary>
    /// At 200 the son is grown up. He leaves only a house where a couple lives; without one he
    /// stays.
    /// </summary>
    [Theory]
    [InlineData("mum dad", true)]
    [InlineData("", false)]
    public void A_grown_up_leaves_the_parents(string couple, bool leaves)
    {
        var son = Tribe.Man("son", phase: 2);
        _tribe.Arrive(Tribe.Woman("mum"), Tribe.Man("dad"), son);
        _tribe.AddHouse("hut", couple.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        var family = _tribe.Yard.Park.Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS).First().GetModule<BuildingDataProvider>()!.Data.FamilyInfo!;
        family.Employees.Add("son");
        (son.LivingPlaceId, son.Age) = ("hut", 200);
        Life("son").UpdateSimulation();
        Assert.Equal((leaves, leaves), (son.LivingPlaceId is null, !family.Employees.Contains("son")));
    }

    private LifeSpanModule Life(string id) => _tribe.Of(id).Owner.GetModule<LifeSpanModule>()!;
}
