/*
 * Checks the EmployeeManager as keeper of the whole tribe: names and skills, the gender of
 * newcomers, couples, experience levels, arrivals, deaths, babies and the help of friends. Each
 * test builds its own Tribe, which holds the session, the bus, the record and the entities. The
 * usual path is to let villagers arrive, then tick, reward or publish a message, and to read the
 * manager's answer or compare villagers, entities and record, which have to agree.
 */
using Tuppets.App;
using Tuppets.Core.Tests;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Villagers.Tests;

public sealed class EmployeeManagerTests
{
    /// <summary>
    /// In the second case the villagers arrive while the tables are still missing, so names, skills
    /// and the third villager can only come once the answer is there. Both orders must end in the
    /// same tribe.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Villagers_get_names_and_skills_whatever_arrives_first(bool tablesFirst)
    {
        using var tribe = new Tribe(tablesFirst);
        tribe.Session.Player.EvoLevel = 2;
        tribe.Arrive(Tribe.Woman("a"), Tribe.Man("b", "gone"));
        if (!tablesFirst)
        {
            Assert.Equal(2, tribe.Villagers.Count());
            tribe.Session.Answer(Tribe.Tables);
        }
        // The second villager's name id is not in the table, which leaves the name null and does
        // not throw. Take(2) leaves out the villager who was added to fill up the tribe.
        Assert.Equal(["<employee_name_ooma_name>", null], tribe.Villagers.Take(2).Select(villager => villager.Name?.Translation));
        Assert.All(tribe.Villagers, villager => Assert.Equal("digger", Assert.Single(villager.Skills).Template.Id));
        // The tribe of the second epoch was too small.
        Assert.Equal(3, tribe.Villagers.Count());
        Assert.NotNull(tribe.Villagers.Last().Name);
    }

    /// <summary>
    /// A man is chosen only where women outnumber men, as in "mff". Equal numbers and an empty
    /// tribe give a woman.
    /// </summary>
    [Theory]
    [InlineData("", Gender.Female)]
    [InlineData("mm", Gender.Female)]
    [InlineData("mff", Gender.Male)]
    [InlineData("mf", Gender.Female)]
    [InlineData("mmff", Gender.Female)]
    public void Newcomers_are_what_the_tribe_lacks(string tribeOf, Gender expected)
    {
        using var tribe = new Tribe();
        // Each letter makes one villager with its index as id; anything but "m" becomes a woman.
        tribe.Arrive([.. tribeOf.Select((sex, i) => sex == 'm' ? Tribe.Man($"{i}") : Tribe.Woman($"{i}"))]);
        Assert.Equal(expected, tribe.Manager.DetermineGender());
    }

    [Fact]
    public void Women_without_a_partner_call_for_a_man()
    {
        using var tribe = new Tribe();
        // With two of each sex, the count alone would give a woman, as DetermineGenderChildrenBase
        // still does. The adult woman who has a home but no partner turns the answer of
        // DetermineGender to a man.
        tribe.Arrive(Tribe.Man("m"), Tribe.Woman("w", phase: 4), Tribe.Man("boy", phase: 1), Tribe.Woman("girl", phase: 2));
        tribe.AddHouse("hut");
        tribe.Of("w").Employee.LivingPlaceId = "hut";
        Assert.Equal(Gender.Male, tribe.Manager.DetermineGender());
        Assert.Equal(Gender.Female, tribe.Manager.DetermineGenderChildrenBase());
        // The children in phases 1 and 2 are left out, while the woman stays in the list although
        // she has a home.
        Assert.Equal("m w", string.Join(' ', tribe.Manager.GetSingles(false).Select(single => single.GetModule<EmployeeDataProvider>()!.Id)));
    }

    [Fact]
    public void The_rarest_name_is_given_and_babies_keep_theirs()
    {
        using var tribe = new Tribe();
        tribe.Arrive(Tribe.Woman("a", "ooma"), Tribe.Man("b", "bonk"), Tribe.Man("c", "ugg"));
        Assert.Equal("ala", tribe.Manager.DetermineName(Gender.Female)!.Id);
        // The baby is still to be born, yet its name counts already. "ugg" is thus used twice and
        // "bonk" once, so "bonk" is the rarer.
        var baby = new VOFamilyInfo { BabyCompletionTime = EpochTime.FromDelta(9), BabyGender = Gender.Male, BabyNameId = "ugg" };
        tribe.Yard.Build(new VOBuildingTemplate { building_type = BuildingType.POPULATION }, new VOBuilding { id = "hut", cell_x = 20, cell_y = 20, Scale = 1, FamilyInfo = baby });
        Assert.Equal("bonk", tribe.Manager.DetermineName(Gender.Male)!.Id);
        // The second argument lists names that may not be given. Without "bonk" the choice falls
        // on "ugg", and with all names excluded the result is null.
        Assert.Equal("ugg", tribe.Manager.DetermineName(Gender.Male, [.. tribe.Manager.GetEmployeeNames()!.Where(name => name.Id == "bonk")])!.Id);
        Assert.Null(tribe.Manager.DetermineName(Gender.Male, [.. tribe.Manager.GetEmployeeNames()!]));
    }

    [Fact]
    public void Kin_make_no_couple()
    {
        using var tribe = new Tribe();
        // The son shares both parents with his sister, in another order, and only the mother with
        // the half-sister. One common parent is enough to rule a partner out, and so is being the
        // parent.
        var (sister, half, son) = (Tribe.Woman("sister"), Tribe.Woman("half"), Tribe.Man("son"));
        (sister.Parents, half.Parents, son.Parents) = (["mum", "dad"], ["mum", "other"], ["dad", "mum"]);
        tribe.Arrive(Tribe.Woman("mum"), Tribe.Woman("stranger"), Tribe.Man("dad"), sister, half, son);
        Assert.Equal("stranger", string.Join(' ', tribe.Manager.GetPossiblePartners(tribe.Of("son"), tribe.Manager.GetSingles(false)).Select(single => single.GetModule<EmployeeDataProvider>()!.Id)));
    }

    /// <summary>
    /// Level 2 begins at 20 and level 3 at 90. Reaching 20 exactly counts, going from 20 to 89
    /// reaches nothing new, and a jump from 0 to 500 reports both levels passed.
    /// </summary>
    [Theory]
    [InlineData(0, 20, "2")]
    [InlineData(20, 89, "")]
    [InlineData(0, 500, "2 3")]
    public void Levels_are_reached_exactly_at_their_experience(ulong before, ulong after, string levels)
    {
        using var tribe = new Tribe();
        var reached = tribe.Manager.GetExperienceLevels(new VOExperience { Current = before }, new VOExperience { Current = after });
        Assert.Equal(levels, string.Join(' ', reached.Select(level => level.Level)));
        // Asking beyond level 3 gives the highest bound again instead of failing.
        Assert.Equal((20ul, 90ul, 90ul), (tribe.Manager.GetMaxExperience(2), tribe.Manager.GetMaxExperience(3), tribe.Manager.GetMaxExperience(4)));
    }

    [Fact]
    public void Who_was_earned_comes_with_the_next_tick_that_has_room()
    {
        using var tribe = new Tribe { Limit = 3 };
        tribe.Arrive(Tribe.Woman("a"), Tribe.Man("b"));
        // There is room for a third villager, so the reward is paid out at once and nothing stays
        // owed.
        tribe.Reward();
        Assert.Equal((3, 3, 0), (tribe.Villagers.Count(), tribe.Record.CurrentPopulation, tribe.Record.MaySpawnExternalTuppetsCounter));
        // The tribe is full now. The reward is remembered in the counter, and the tick must not
        // let anybody in.
        tribe.Reward();
        tribe.Tick();
        Assert.Equal((3, 1), (tribe.Villagers.Count(), tribe.Record.MaySpawnExternalTuppetsCounter));
        // This reward goes past the limit of 3 and brings a fourth villager, but leaves the one
        // still owed untouched.
        tribe.Reward("ignore_limit");
        Assert.Equal((4, 1), (tribe.Villagers.Count(), tribe.Record.MaySpawnExternalTuppetsCounter));
        tribe.Limit = 9;
        tribe.Tick();
        // A second tick with room to spare must bring nobody, because the debt was settled by the
        // first.
        tribe.Tick();
        Assert.Equal((5, 5, 0), (tribe.Villagers.Count(), tribe.Entities.Count(), tribe.Record.MaySpawnExternalTuppetsCounter));
    }

    [Fact]
    public void The_dead_leave_park_and_family_and_free_their_place()
    {
        using var tribe = new Tribe();
        tribe.Session.Player.EvoLevel = 2;
        var old = Tribe.Man("old", phase: 4);
        tribe.Arrive(Tribe.Woman("wife"), old, Tribe.Man("c"));
        tribe.AddHouse("hut", "wife", "old");
        tribe.Of("old").Selected = true;
        // One short of the life span, the villager must survive the tick; death comes when the age
        // equals the span.
        old.Age = old.LifeSpan - 1;
        tribe.Tick();
        Assert.Equal(3, tribe.Entities.Count());
        old.Age++;
        tribe.Tick();
        // The second tick must not announce the same death again, hence the single popup below.
        // The dead stay in the park until that popup is closed, so there are still three entities.
        tribe.Tick();
        Assert.Equal(3, tribe.Entities.Count());
        ((EmployeeDeathNotificationData)Assert.Single(tribe.Popups).Data).OnClose!();
        Assert.DoesNotContain(tribe.Villagers, villager => villager.Id == "old");
        // The widow stays in the house, but a couple needs two, so its list is emptied altogether.
        var family = tribe.Yard.Park.Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS).First().GetModule<BuildingDataProvider>()!.Data.FamilyInfo!;
        Assert.Equal((1, 0), (family.Employees.Count, family.Couple.Count));
        Assert.Null(EmployeeDataProvider.CurrentSelected);
        // Somebody comes at once, but nobody is owed for it.
        Assert.Equal((3, 3, 0), (tribe.Entities.Count(), tribe.Record.CurrentPopulation, tribe.Record.MaySpawnExternalTuppetsCounter));
    }

    [Fact]
    public void A_baby_counts_from_the_moment_it_is_announced()
    {
        using var log = new RecordedLog();
        using var tribe = new Tribe();
        tribe.Arrive(Tribe.Woman("a"), Tribe.Man("b"));
        tribe.AddHouse("hut", "b", "a");
        // The baby in the existing house counts at once, 2 + 1 = 3, though it is due only in 60
        // seconds. The unknown house is logged and adds nobody.
        foreach (var house in new[] { "hut", "gone" })
        {
            var news = new ParkSimulationResponse { BabyInfo = new BabyInfo { BuildingInstanceId = house, BabySkillPoints = 4, BabyCompletionTime = EpochTime.FromDelta(60) } };
            tribe.Session.Bus.Publish(new ParkBackendSimulationMessage(this, news));
        }
        Assert.Equal(3, tribe.Manager.GetCurrentPopulation());
        Assert.Contains(log.Texts, text => text.Contains("Tried to create baby in building that does not exist"));
    }

    [Fact]
    public void The_help_of_a_friend_is_announced_when_it_changes()
    {
        using var tribe = new Tribe();
        var news = new List<bool>();
        _ = tribe.Session.Bus.Subscribe<FriendBuffChangedMessage>(message => news.Add(message.Active));
        tribe.Manager.FriendBuffActiveTime = EpochTime.FromDelta(60);
        tribe.Arrive();
        // The first tick may report nothing but the active buff, the next one reports its end, and
        // the third stays silent because nothing has changed.
        tribe.Session.Bus.Publish(new GameTickMessage(this));
        tribe.Manager.FriendBuffActiveTime = EpochTime.FromDelta(-1);
        tribe.Session.Bus.Publish(new GameTickMessage(this));
        tribe.Session.Bus.Publish(new GameTickMessage(this));
        Assert.Equal([true, false], news);
    }
}
