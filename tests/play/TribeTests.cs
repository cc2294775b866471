/*
 * Plays the client against a server and follows the villagers through errands, selection, growing
 * up, arrival and death. A test first calls Start, which fills _game with a prepared park, then
 * drives time and input through that game. Ages are written into the park before it starts, so
 * that a change of life phase or a death falls due soon after. The helpers at the end read what a
 * villager does or shows, and the tests wait on them because jobs, models and notices take time to
 * appear.
 */
using System.Numerics;
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

/// <summary>The tribe against the real server, over a longer time and through a whole life.</summary>
public sealed class TribeTests : IDisposable
{
    /// <summary>
    /// A villager prepared with this age in phase 2 becomes an adult at the next look at the ages.
    /// Half of it keeps a youth as he is.
    /// </summary>
    private const long GrownUp = 144_000;
    private const long LifeSpan = 3_542_400;

    /// <summary>
    /// Null until Start has run. xUnit makes a new instance for each test case, so no game is
    /// shared, and Dispose allows for a Start that threw.
    /// </summary>
    private PlayedGame _game = null!;

    private IEnumerable<EmployeeDataProvider> Villagers => _game.Villagers;

    public void Dispose() => _game?.Dispose();

    [Fact]
    public void Nobody_gets_stuck_wherever_the_player_sends_them()
    {
        // The park begins with three villagers, so two permitted newcomers make the five different
        // names expected at the end.
        Start(park => park.Player.Park["may_spawn_external_tuppets"] = 2);
        GatherAtFire();
        var paths = _game.Parks.Own.PathNetwork;
        var input = ServiceLocator.Get<IInputManager>();
        for (var errand = 0; errand < 12; errand++)
        {
            // The errands go round the tribe: with five villagers, errands 0, 5 and 10 fall to the
            // first and 4 and 9 to the last.
            var villager = Villagers.ElementAt(errand % Villagers.Count());
            var goal = FindGoal(villager.Owner.Spatial.Cell);
            // The first click selects, the injected one gives the goal, and the click after
            // arrival ends the selection, so that the next errand starts with nobody selected.
            villager.EntityClicked(true);
            input.InjectClicked(goal);
            // The cell alone would already match while the villager is still walking into it, so
            // the waiting job must have begun as well.
            _game.Until($"{villager.Employee.Name} stands at {goal}", () => villager.Owner.Spatial.Cell == goal && Waits(villager), 60);
            villager.EntityClicked(true);
        }
        GatherAtFire();
        Assert.Equal(5, Villagers.Select(villager => villager.Employee.Name!.Translation).Distinct().Count());

        // Draws random cells until one can be reached, for an empty path means that there is no
        // way. The search starts from a free cell because the one the villager occupies, such as a
        // seat at the fire, may not count as free.
        Cell FindGoal(Cell from)
        {
            var goal = paths.GetRandomFreeCell(PathNetwork.PathGroups.UnassignedDudes)!;
            var start = paths.GetNextFreeCell(from, PathNetwork.PathGroups.UnassignedDudes);
            return paths.FindPath(start, goal, PathNetwork.PathGroups.UnassignedDudes).Count > 0 ? goal : FindGoal(from);
        }
    }

    [Fact]
    public void A_newcomer_is_the_same_after_a_restart()
    {
        Start(park => park.Player.Park["may_spawn_external_tuppets"] = 1);
        var newcomer = Villagers.Last().Employee;
        Assert.Equal(WorkerType.External, newcomer.WorkerType);
        // There is a colour of hair left that nobody has.
        Assert.Distinct(Villagers.Select(villager => ActorColors.Read(villager.Employee.Colors.HairRGB)));
        _game.AssertBothSidesAgree();
        // The old object is kept over the restart and compared as JSON with the one loaded
        // afterwards, found by its id, so a difference in any serialized value fails the test.
        _game.ComeBack();
        Assert.Equal(Describe(newcomer), Describe(Villagers.Single(villager => villager.Id == newcomer.Id).Employee));
        Assert.Equal(4, _game.Parks.Own.ParkManager.ParkData!.CurrentPopulation);

        static string Describe(IEmployee villager) => new GameJsonConverter().SerializeObject(villager);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void News_that_the_end_of_a_session_overtakes_are_still_told_in_words(bool isNewcomer)
    {
        // A newcomer's case keeps the first villager too young to grow up, so that no second
        // notice mixes in. In the other case growing up is itself the news.
        Start(park => Change(park.Player.Documents.All("employees")[0], isNewcomer ? GrownUp / 2 : GrownUp, 2));
        _game.ClosePopups();
        _game.Expect(Loca.Get("popup_app_restart_requested_title"));
        if (isNewcomer)
        {
            _game.Ask(player => player.Park["may_spawn_external_tuppets"] = 1);
            new CreateEmployeeCommand(LifePhase.ADULT, WorkerType.External, null).Execute();
        }
        // For a newcomer this holds at once, because the command has already run.
        _game.Until("somebody is new or has grown up", () => isNewcomer || Villagers.All(villager => villager.Employee.LifePhase == LifePhase.ADULT));
        // The news must be in the saved state before the session is ended, while its notice has
        // not been shown yet. After the restart it can then come from nowhere but that state.
        _game.Save();
        ServiceLocator.Get<IMessageBus>().Publish(new TerminateGameMessage(this, TerminateError.ForceRestart));
        _game.UntilPopup();
        _game.Wait(2);
        _game.Tap("PopupButton");
        _game.Enter();
        _game.Until("it is told", () => isNewcomer ? IsShown<NewEmployeeNotification>() : IsShown<LifePhaseChangedNotification>(), 20);
        _game.Wait(1);
        Assert.Equal(Loca.Get("alert_button_ok"), _game.Controls("PopupButton").Single().GetBelow<Label>()!.Text);
    }

    [Fact]
    public void A_tap_selects_a_villager_who_then_goes_where_the_next_one_points()
    {
        Start(_ => { });
        GatherAtFire();
        var villager = Villagers.Last();
        var camera = _game.World.System<Cameras>().Main!;
        _game.Tap(villager);
        // The tap hits a point on the screen, so the test goes on with whoever was really selected
        // there.
        var selected = EmployeeDataProvider.CurrentSelected!;
        _game.Until("the villager looks at the player", () => Waits(selected) && Looks(FigureOf(selected)!, camera.Object.Position), 6);
        var menu = _game.World.Scenes.Find<EmployeeContextMenu>()!;
        Assert.Equal((true, selected.Employee.Name!.Translation), (menu.Object.ActiveInHierarchy, menu.EmployeeName.Text));

        var goal = Cell.GetCell(86, 110, 0);
        _game.Tap(goal);
        _game.Until("the villager is there", () => selected.Owner.Spatial.Cell == goal, 30);
        // A second tap on the selected villager takes the selection back and hides the menu with
        // it.
        _game.Tap(selected);
        Assert.Null(EmployeeDataProvider.CurrentSelected);
        Assert.False(menu.Object.ActiveInHierarchy);
    }

    [Fact]
    public void Years_change_the_looks_and_end_the_life()
    {
        Start(park =>
        {
            Change(park.Player.Documents.All("employees")[0], GrownUp, 2);
            Change(park.Player.Documents.All("employees")[^1], LifeSpan, 4);
        });
        // The ids are noted now because the list gets shorter when the old one dies, and Last
        // would then be somebody else.
        var (youth, old) = (Villagers.First().Id, Villagers.Last().Id);
        var villager = Villagers.First(one => one.Id == youth);
        // At once: the next minute makes a grown-up of the youth.
        _game.Until("the youth is seen", () => ModelOf(villager) != null);
        // The name of the model carries the life phase: it must end in 2 before the birthday and
        // in 3 after it.
        Assert.Equal("femaleLifePhase2", ModelOf(villager));
        _game.Until("the youth is grown up", () => ModelOf(villager) == "femaleLifePhase3");
        // The notices come one after the other. The farewell has to be closed before the one about
        // the new looks can appear.
        _game.Until("the farewell is shown", () => IsShown<EmployeeDeathNotification>());
        PressOk<EmployeeDeathNotification>();
        _game.Until("the new looks are shown", () => IsShown<LifePhaseChangedNotification>());
        // The open notice may have a root of its own above a height of 50, but no particles may be
        // left up there from the farewell. Once it is closed too, nothing may remain at that
        // height.
        Assert.DoesNotContain(_game.World.Scenes.Roots, root => root.Position.Y > 50 && root.AllBelow<Particles>().Count > 0);
        PressOk<LifePhaseChangedNotification>();
        Assert.DoesNotContain(Villagers, one => one.Id == old);
        Assert.DoesNotContain(_game.World.Scenes.Roots, root => root.Position.Y > 50);
        // The server looks at the ages once a minute.
        _game.Skip(TimeSpan.FromMinutes(1));

        _game.AssertBothSidesAgree();
    }

    [Fact]
    public void Who_has_grown_up_is_shown_once_the_player_s_hand_rests()
    {
        Start(park => Change(park.Player.Documents.All("employees")[0], GrownUp, 2));
        _game.Until("somebody has grown up", () => Villagers.All(villager => villager.Employee.LifePhase == LifePhase.ADULT));
        // Each tap starts the rest anew. Three waits of 3 make 9 in all and still bring no popup,
        // whereas a little more time after the last one does.
        for (var i = 0; i < 3; i++)
        {
            _game.Tap(Cell.GetCell(86, 110, 0));
            _game.Wait(3);
            Assert.False(_game.HasPopup);
        }
        _game.Until("it is told", () => IsShown<LifePhaseChangedNotification>(), 3);
    }

    [Fact]
    public void Who_is_mourned_grows_no_more()
    {
        // With this age in phase 3 the villager is due for death and for the next phase at once.
        // The wait during the farewell leaves time for a wrong growth, which the comparison with
        // the server would reveal.
        Start(park => Change(park.Player.Documents.All("employees")[0], LifeSpan, 3));
        _game.Until("the farewell", () => IsShown<EmployeeDeathNotification>());
        _game.Wait(12);
        _game.ClosePopups();
        _game.AssertBothSidesAgree();
    }

    /// <summary>
    /// Age and phase are not checked against each other, which lets a test prepare a villager whose
    /// next phase is overdue.
    /// </summary>
    private static void Change(JObject villager, long age, int phase) =>
        (villager["age"], villager["life_phase"], villager["worker_type"]) = (age, phase, (int)WorkerType.Born);

    private void Start(Action<PreparedPark> prepare) => _game = PlayedGame.Start(park => prepare(park.NoQuests()));

    /// <summary>
    /// Popups are closed first. A villager without a human figure yet has no activity and so keeps
    /// the wait going.
    /// </summary>
    private void GatherAtFire()
    {
        _game.ClosePopups();
        _game.Until("all are at the fire", () => Villagers.All(villager => ActivityOf(villager) is "sitting" or "talking"), 60);
    }

    private static HumanActorController? FigureOf(EmployeeDataProvider villager) => villager.Owner.GetModule<AgentModule>()!.Controller as HumanActorController;

    private static string? ActivityOf(EmployeeDataProvider villager) => FigureOf(villager)?.GetAutoAnimationController().CurrentActivity;

    /// <summary>
    /// Null as long as no model has been made, so a test waits for a name before it compares one.
    /// </summary>
    private static string? ModelOf(EmployeeDataProvider villager) => (villager.Owner.Renderer as MeshRenderModule)?.PrefabInstance?.Name;

    private static bool Waits(EmployeeDataProvider villager) => villager.Owner.GetModule<AgentModule>()!.CurrentJobIsOfType<WaitForPlayerInputJob>();

    /// <summary>
    /// Height is left out, since the camera may be far above the figure. A dot product over 0.99
    /// allows about 8 degrees to either side.
    /// </summary>
    private static bool Looks(HumanActorController figure, Vector3 target) =>
        Vector3.Dot(Vector3.Normalize((target - figure.GetPosition()) with { Y = 0 }), figure.GetForwardDir()) > 0.99f;

    /// <summary>
    /// False both when there is no such notice and when it exists but is hidden.
    /// </summary>
    private bool IsShown<T>() where T : Component, INotification => _game.World.Scenes.Find<T>() is { Object.ActiveInHierarchy: true };

    /// <summary>
    /// Taps the first button of the notice and returns once it is hidden, so the caller can wait
    /// for the next one straight away.
    /// </summary>
    private void PressOk<T>() where T : Component, INotification
    {
        _game.Wait(1);
        var button = _game.World.Scenes.Find<T>()!.Object.FindBelow("buttons")!.Children[0];
        _game.Tap(button);
        _game.Until("the popup is gone", () => !IsShown<T>());
    }
}
