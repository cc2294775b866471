/*
 * Puts the same demands to five kinds of work: a site, a batch, an idea, a stage and a crop. A
 * table holds for each its place, its number of workers, its pin, its cancel button and the steps
 * that prepare and plan it. A test picks a row by name, enters a park with Enter, plans and starts
 * the job with Begin, and ends it, where it does, with Collect. Plan and start are separate, since
 * some jobs run as soon as they are planned and others wait for a StartButton.
 */
using Engine;
using Tuppets.Agents;
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.View;
using static Tuppets.Tests.Play.Workshopping;

namespace Tuppets.Tests.Play;

/// <summary>What holds alike for a site, a batch, an idea, a stage and a crop.</summary>
public sealed class EveryJobTests
{
    private const string Crystals = "product_currency_premium";

    /// <summary>
    /// The last function of a row only plans. Idea and crop are running after it, while site, batch
    /// and stage still wait for the start that Begin gives them. Place is what gets tapped later,
    /// so for the site it is the plan's name and for idea and stage the same circle.
    /// </summary>
    private static readonly Dictionary<string, Job> _jobs = new()
    {
        ["site"] = new("construction_kitchen", 4, "finish_construction", "CancelButton", park => park, game => game.MarkOut("construction_kitchen")),
        ["batch"] = new("building_workbench", 1, "finish_production", "CloseButton", park => park.Building("building_workbench"), game =>
        {
            game.Tap("building_workbench");
            game.Tap("ButtonIncrease");
            game.Tap("ButtonSelect");
        }),
        ["idea"] = new(Circle, 4, "icon_finish", "CloseButton", park => park, game =>
        {
            new Workshops.ResearchWindowAction(game.Thing(Circle).GetModule<Park.BuildingDataProvider>()!, researchId: "research_warm_walls").Open(game);
            game.Tap("research_warm_walls/StartButton");
        }),
        ["stage"] = new(Circle, 3, "icon_finish_upgrade", "CancelButton", park => park, game =>
        {
            game.Tap(Circle);
            game.Wait(1);
            game.Tap("UpgradeButton/improve");
            game.Wait(0.5f);
            // Single makes sure that exactly one card may be upgraded, so the test fails if the
            // prepared park offers none or a choice.
            game.Tap(game.World.Scenes.FindAll<UpgradeViewModel>().Single(card => card.UpgradeInfo!.MayUpgrade).UpgradeButton!);
        }),
        ["crop"] = new("plot_field_small", 1, "icon_finish", "CancelButton", park => park.Field("plot_field_small").Goods("product_seed_peas", 6), game =>
        {
            game.Tap("plot_field_small");
            game.Drag(game.UntilShown<FieldContextMenu>().Object.AllBelow<SeedViewModel>()[0], game.Thing("plot_field_small"));
        }),
    };

    /// <summary>
    /// Feeds the theories with the keys of the table, so a new row is tested by them at once. The
    /// theories with InlineData name their rows themselves and have to be extended by hand.
    /// </summary>
    public static TheoryData<string> Jobs => [.. _jobs.Keys];

    [Theory]
    [MemberData(nameof(Jobs))]
    public void As_many_as_fit_work_at_it_through_a_restart(string name)
    {
        var job = _jobs[name];
        using var game = Enter(job);
        Begin(game, job);
        for (var villager = 0; villager < job.Workers; villager++)
            game.Staff(job.Place, villager);
        // The index is one past the last who was staffed. With 4 workers, villagers 0 to 3 are at
        // work and the fifth is sent in vain; the count below must stay at 4.
        Send(game, job, job.Workers);
        game.Wait(8);
        game.AssertBothSidesAgree();
        Assert.Equal(job.Workers, Workers(game));

        game.ComeBack(TimeSpan.FromSeconds(2));
        Assert.Equal(job.Workers, Workers(game));
        game.AssertBothSidesAgree();
        // Two hours away are enough for each of these jobs to end, which Collect relies on.
        game.LookAway(TimeSpan.FromHours(2));
        Collect(game, job);
    }

    [Theory]
    [MemberData(nameof(Jobs))]
    public void It_is_given_up_and_planned_anew_while_somebody_is_on_the_way(string name)
    {
        var job = _jobs[name];
        using var game = Enter(job);
        Begin(game, job);
        OpenPanel(game, job);
        game.Tap(job.Cancel);
        game.UntilPopup();
        // The first question is left by Back, so the job must still be there when the villager is
        // sent.
        game.Back();

        // He starts far off, so that he is still walking while the job is given up and planned
        // again.
        SendFromAfar(game, job);
        OpenPanel(game, job);
        Assert.Contains(game.World.Scenes.FindAll<Label>(), label => label.Object.ActiveInHierarchy && label.Text == "On the way");
        game.DoubleTap(job.Cancel);
        game.Answer("OK");
        game.ClosePopups();
        job.Plan(game);
        // The place outlives its job and he keeps walking to it. Only a site vanishes together
        // with its job, so there he has no goal left.
        Assert.True(game.Villagers[0].WalkingToAssignment || name == "site");
        game.Wait(30);
        // After 30 seconds he has arrived. A crop or an idea already runs again and takes him on,
        // which makes 1. A batch or a stage has not been started anew and the old site is gone,
        // which makes 0.
        Assert.Equal(name is "crop" or "idea" ? 1 : 0, Workers(game));
        game.AssertBothSidesAgree();
    }

    [Theory]
    [InlineData("site")]
    [InlineData("batch")]
    [InlineData("stage")]
    [InlineData("crop")]
    public void It_is_bought_to_its_end_once_and_stays_so_through_a_restart(string name)
    {
        var job = _jobs[name];
        using var game = Enter(job);
        Begin(game, job);
        game.Staff(job.Place, 0);
        OpenPanel(game, job);
        game.Tap("FinishButton");
        game.UntilPopup();
        game.Back();
        // Asking for the price and going back costs nothing.
        Assert.Equal(50, game.Stock(Crystals));
        OpenPanel(game, job);
        game.DoubleTap("FinishButton");
        game.UntilPopup();
        // The double tap may only open the question; nothing is paid until it is answered.
        Assert.Equal(50, game.Stock(Crystals));
        game.DoubleTap("PopupButton");
        game.ClosePopups();
        // Between 1 and 6 of the 50 crystals are gone, although the answer was tapped twice.
        Assert.InRange(game.Stock(Crystals), 44, 49);
        game.AssertBothSidesAgree();
        game.ComeBack();
        Collect(game, job);
    }

    [Theory]
    [InlineData("site")]
    [InlineData("batch")]
    [InlineData("stage")]
    [InlineData("crop")]
    public void Who_is_still_on_the_way_does_not_cover_what_was_bought_to_its_end(string name)
    {
        var job = _jobs[name];
        using var game = Enter(job);
        Begin(game, job);
        SendFromAfar(game, job);
        OpenPanel(game, job);
        game.Tap("FinishButton");
        game.UntilPopup();
        game.Tap("PopupButton");
        game.ClosePopups();
        game.Wait(1);
        Assert.True(game.Villagers[0].WalkingToAssignment);
        // Counts only pins that are visible, meant for the screen and tied to this place. Exactly
        // one may remain, the one for the finished work, so a pin for the walker would make the
        // test fail.
        var pins = game.World.Scenes.FindAll<Pin>().FindAll(pin => pin is { Object.ActiveInHierarchy: true, Config.ShowOnScreen: true } && pin.Config.PinProvider?.Entity == game.Thing(job.Place));
        Assert.Equal(job.Pin, Assert.Single(pins).PinType);
    }

    [Theory]
    [InlineData("batch")]
    [InlineData("crop")]
    public void Its_place_can_be_carried_away_until_somebody_works_there(string name)
    {
        var job = _jobs[name];
        using var game = Enter(job);
        Begin(game, job);
        var place = game.Thing(job.Place);
        var was = place.Spatial.Cell;
        game.Hold(place);
        // Both offsets run from -12 to 12, without the columns up to 6 on either side, and the
        // nearest come first. The search begins with (-7, 0) at a squared distance of 49 and goes
        // on to those at 50.
        foreach (var (x, y) in from x in Enumerable.Range(-12, 25) from y in Enumerable.Range(-12, 25) where Math.Abs(x) > 6 orderby (x * x) + (y * y) select (x, y))
        {
            place.Spatial.MoveTo(Cell.GetCell(was.X + x, was.Y + y, 0));
            // Whether a cell is valid can only be asked where the place stands, so it is moved
            // first and stays at the first spot without invalid cells.
            if (!place.GetModule<IPlacableModule>()!.GetInvalidCells(out _).Any())
                break;
        }
        game.Get<IInputManager>().StopInputMode(InputModeStop.Commit);
        game.Staff(job.Place, 0);
        game.Wait(8);
        // The same grip as before, but now somebody works there, and a popup has to refuse it.
        game.Hold(place);
        Assert.Equal(Loca.Get("move_forbidden_popup_title"), game.UntilPopup()!.Title);
        game.Back();
        Assert.NotEqual(was, place.Spatial.Cell);
        // The worker has to stand in the cells of the new spot, which shows that he walked to
        // where the place is now.
        Assert.Contains(WalkingGround.CellAt(game.Villagers[0].Owner.GetModule<AgentModule>()!.Controller!.GetPosition()), place.Spatial.OccupiedCells);
        game.AssertBothSidesAgree();
        game.Skip(TimeSpan.FromHours(2));
        Collect(game, job);
    }

    [Theory]
    [InlineData("site")]
    [InlineData("batch")]
    [InlineData("stage")]
    public void Who_is_sent_there_too_early_is_told_to_start_it_first(string name)
    {
        var job = _jobs[name];
        using var game = Enter(job);
        job.Plan(game);
        game.Wait(1.5f);
        // Listening begins after the planning, so texts from the planning cannot be counted.
        var texts = game.Listen<ShowScrollingMessageMessage>();
        Send(game, job, 0);
        Assert.Equal(Loca.Get("construction_not_started_scrolling_message"), Assert.Single(texts).State.Text);
    }

    /// <summary>
    /// The food, wood and stone are meant to last for any row, and the 50 crystals are the sum that
    /// the purchases are measured against. Two more villagers are added to fill the jobs for four
    /// and leave one over. The row's own preparation comes last.
    /// </summary>
    private static PlayedGame Enter(Job job) => PlayedGame.Start(park => job.Prepare(park.Level(5).NoQuests().Food(60).Crystals(50).Goods("product_wood", 45).Goods("product_stone", 45)
        .Building("building_grass_hut").AddVillager(phase: 3, home: "building_grass_hut").AddVillager(isMale: true, phase: 3, home: "building_grass_hut")));

    private static void Begin(PlayedGame game, Job job)
    {
        job.Plan(game);
        game.Wait(1.5f);
        // Idea and crop show no StartButton here because they already run, so the tap depends on
        // its being there.
        if (game.Controls("StartButton").Length > 0)
            game.Tap("StartButton");
        game.Wait(1);
    }

    private static void Send(PlayedGame game, Job job, int villager)
    {
        game.Tap(game.Villagers[villager]);
        game.Tap(job.Place);
    }

    /// <summary>
    /// The order matters: he is selected where he can be tapped, then set down 16 and 12 cells
    /// away, about 20 in a straight line, and only then sent. GetNextFreeCell keeps him off blocked
    /// ground.
    /// </summary>
    private static void SendFromAfar(PlayedGame game, Job job)
    {
        game.Tap(game.Villagers[0]);
        var far = game.Thing(job.Place).Spatial.CenterCell;
        var figure = game.Villagers[0].Owner.GetModule<AgentModule>()!.Controller!;
        figure.ForcePosition(WalkingGround.CenterOf(game.Parks.Own.PathNetwork.GetNextFreeCell(Cell.GetCell(far.X + 16, far.Y + 12, 0), Park.PathNetwork.PathGroups.UnassignedDudes)));
        game.Villagers[0].Owner.Follow(figure);
        game.Tap(job.Place);
    }

    private static void OpenPanel(PlayedGame game, Job job)
    {
        game.Wait(0.5f);
        // A panel that is already open is left alone, as a further tap on the place is not needed
        // and could do something else.
        if (game.Controls(job.Cancel).Length == 0)
            game.Tap(job.Place);
    }

    private static int Workers(PlayedGame game) => game.Villagers.Count(villager => villager.IsWorking);

    /// <summary>
    /// Expects work that is already done. The view moves there and waits so that the pin can be
    /// tapped, and the double tap must not collect twice. Afterwards nobody may work and no such
    /// pin may be left.
    /// </summary>
    private static void Collect(PlayedGame game, Job job)
    {
        var cell = game.Thing(job.Place).Spatial.CenterCell;
        game.LookAt(cell.X, cell.Y);
        game.Wait(4);
        game.DoubleTap(game.World.Scenes.FindAll<Pin>().First(pin => pin.PinType == job.Pin && game.CanTap(pin)));
        game.Wait(4);
        Assert.Equal(0, Workers(game));
        Assert.DoesNotContain(game.World.Scenes.FindAll<Pin>(), pin => pin.PinType == job.Pin);
        game.AssertBothSidesAgree();
    }

    /// <param name="Workers">As many as fit.</param>
    /// <param name="Pin">Tells that it is done.</param>
    /// <param name="Cancel">The button of its panel.</param>
    private sealed record Job(string Place, int Workers, string Pin, string Cancel, Func<PreparedPark, PreparedPark> Prepare, Action<PlayedGame> Plan);
}
