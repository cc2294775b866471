/*
 * Plays visits to a neighbour's park through the running game, from the trip and the taps on its
 * villagers to the way home and the buff that stays for a while. Each test starts its own
 * PlayedGame, adds a neighbour and then goes back and forth with Visit and GoHome. The helpers at
 * the end read hearts, trails and speed from the villager entities, so a value that is to be
 * compared later has to be read before the tap or trip that changes it.
 */
using Engine;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Friends;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

public sealed class FriendTests
{
    [Fact]
    public void A_visitor_cheers_a_villager_once_and_is_asked_for_a_name_at_home()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        game.ClosePopups();
        // One assertion covers both entries: joining the two results is empty only if neither the
        // friends nor the shop button is there.
        Assert.Empty(game.Controls("Menu/friends").Concat(game.Controls("Menu/shop")));
        var neighbour = game.AddNeighbour(park => park.AddVillager(phase: 3));
        var visits = game.Get<IFriendsManager>().Visits;
        // Going back without a visit has to leave the manager in a state from which the next Visit
        // still works.
        visits.GoBack();
        visits.Visit(neighbour, "Ugga");
        // Two steps are enough for the loading screen to appear, and its label can only be read
        // while it is still up.
        game.Step(2);
        Assert.Contains("Ugga", game.World.Scenes.Find<LoadingScreen>()!.Label!.Text);
        game.Visit(neighbour);
        var (hosts, jobs) = (Hosts(game), visits.GetVisitingFriend()!.Jobs);
        Assert.Equal((game.Villagers.Length + 1, hosts.Length), (hosts.Length, jobs.Count));
        Assert.All(hosts, host => Assert.True(HasHearts(host)));

        // Speed and listener come before the first tap; later the speed would already hold the
        // bonus and the message would be missed.
        var (speed, done) = (Speed(hosts[0]), game.Listen<FriendJobDoneMessage>());
        game.Tap(hosts[0]);
        game.Wait(6);
        // The second tap must do nothing. If it counted, the host would be in the "happy"
        // animation 0.2 seconds later and two messages would have been heard.
        game.Tap(hosts[0]);
        game.Wait(0.2f);
        Assert.False(hosts[0].Owner.GetModule<AgentModule>()!.CurrentJob is SpecialAnimationJob { AnimationName: "happy" });
        Assert.Equal((1, 1), (done.Count, jobs.Count(job => job.IsDone)));
        Assert.Equal([hosts[0]], hosts.Where(Glitters));
        Assert.False(HasHearts(hosts[0]));
        Assert.Equal(speed * 1.2f, Speed(hosts[0]), 0.001f);

        visits.GoBack();
        game.GoHome();
        Assert.Null(visits.GetVisitingFriend());
        Assert.DoesNotContain(game.Villagers, Glitters);
        game.UntilShown<SetAccountNotification>();
        game.Type("username/field", "Ooma");
        game.Tap("submit");
        // The popup stays until the name is accepted, so its end is the sign that the user name
        // can be read.
        game.Until("the name is taken", () => !game.HasPopup);
        Assert.Equal("Ooma", game.Get<IUserManager>().User.Username);
        game.Tap("FriendsWindow/ok");
        game.Until("the window has closed", () => game.Controls("FriendsWindow").Length == 0, 2);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Who_only_looks_has_no_jobs_and_a_reload_ends_the_visit()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        game.ClosePopups();
        var neighbour = game.AddNeighbour();
        game.Visit(neighbour, viewOnly: true);
        // On a view-only visit this tap must start no job, so neither trail nor hearts may show on
        // any host.
        game.Tap(Hosts(game)[0]);
        Assert.DoesNotContain(Hosts(game), host => Glitters(host) || HasHearts(host));

        // The session ends while the player is still in the other park; entering again has to lead
        // to the own one, with no visiting friend left.
        game.EndSession();
        game.Reenter();
        Assert.True(game.Parks.IsOwn);
        Assert.Null(game.Get<IFriendsManager>().Visits.GetVisitingFriend());
        // A normal visit afterwards still offers every job, so the view-only one has used none of
        // them up.
        game.Visit(neighbour);
        Assert.All(Hosts(game), host => Assert.True(HasHearts(host)));
    }

    [Fact]
    public void What_was_begun_at_home_is_let_go_and_nothing_of_it_reaches_the_other_park()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        // The tuple is filled from left to right, so the entities are counted after the neighbour
        // has been added.
        var (neighbour, fire, own) = (game.AddNeighbour(), game.Thing("building_campfire"), game.Entities.Length);
        var place = fire.Spatial.Cell;
        // Three ways to leave the default input mode: holding the campfire and dragging it four
        // cells, choosing a building plan, and selecting a villager. Each is interrupted by a
        // visit.
        foreach (var begin in (Action[])[() => game.Drag(fire, fire.Spatial.CenterCell.Translated(0, 4, 0), holdFor: 1), () => game.ChoosePlan("construction_grass_hut"), () => game.Tap(game.Villagers[0])])
        {
            begin();
            Assert.False(game.Get<IInputManager>().IsDefaultInputMode());
            game.Visit(neighbour);
            Assert.True(game.Get<IInputManager>().IsDefaultInputMode());
            // The own park is read from outside while the other one is shown: no entity more or
            // less, the campfire in its old cell, nobody selected.
            Assert.Equal((own, place, null), (game.Parks.Own.EntityManager.GetEntities().Count(), fire.Spatial.Cell, EmployeeDataProvider.CurrentSelected));
            game.GoHome();
            game.ClosePopups();
            game.Back();
            game.ClosePopups();
        }
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Land_of_the_host_finishes_no_quest_of_the_guest()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Land("Level02"));
        game.Visit(game.AddNeighbour(park => park.Land("Level03")));
        // Builds a fresh quest task for owning one piece of land and asks at once whether it is
        // finished. As this runs in the host's park, Level02 must count and Level03, which only
        // the host owns, must not.
        bool IsDone(string land) => game.Get<ITaskFactory>().CreateTask("extend", new() { ["extension_id"] = land, ["amount"] = "1" }, 0, true).IsFinished;
        Assert.Equal((true, false), (IsDone("Level02"), IsDone("Level03")));
    }

    [Fact]
    public void The_buff_counts_once_grows_with_fetched_points_and_ends()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var speed = Speed(game.Villagers[0]);
        // The buff has 200 seconds left when the player comes back.
        game.ComeBack(default, park => park.With(player => player.User["friend_buff_active_time"] = player.Call.Now + 200));
        game.ClosePopups();
        // The trip there and back loads the own park again. A bonus applied twice would give 1.44
        // times the speed instead of 1.2.
        game.Visit(game.AddNeighbour());
        game.GoHome();
        game.Wait(4);
        Assert.All(game.Villagers, villager => Assert.True(Glitters(villager)));
        Assert.Equal(speed * 1.2f, Speed(game.Villagers[0]), 0.001f);

        // Without these points the 200 seconds would be over after the five minutes skipped next.
        // The trail still glitters then, and is gone after four more minutes and seven seconds.
        game.Get<IFriendsManager>().OnFriendPointsFetched();
        game.Skip(TimeSpan.FromMinutes(5));
        Assert.True(Glitters(game.Villagers[0]));
        game.Skip(TimeSpan.FromMinutes(4));
        game.Wait(7);
        Assert.DoesNotContain(game.Villagers, Glitters);
        Assert.Equal(speed, Speed(game.Villagers[0]), 0.001f);
    }

    /// <summary>
    /// Entities without the module give null, which OfType drops.
    /// </summary>
    private static EmployeeDataProvider[] Hosts(PlayedGame game) => [.. game.Entities.Select(entity => entity.GetModule<EmployeeDataProvider>()).OfType<EmployeeDataProvider>()];

    /// <summary>
    /// A villager without a trail and one whose trail has stopped emitting both count as not
    /// glittering.
    /// </summary>
    private static bool Glitters(EmployeeDataProvider villager) => ((MeshRenderModule)villager.Owner.Renderer).PrefabInstance!.GetBelow<Trail>() is { Emits: true };

    private static bool HasHearts(EmployeeDataProvider villager) => villager.Owner.GetModule<AgentModule>()!.FriendHighlighting.Alive() != null;

    private static float Speed(EmployeeDataProvider villager) => villager.Owner.GetModule<AgentModule>()!.Controller!.DefaultMovementSpeed;
}
