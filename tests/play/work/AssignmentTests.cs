/*
 * Drives a started game through taps, as a player would, and checks the time between choosing a
 * villager and its work. A test prepares a park, sends somebody with Send or with single taps, and
 * then reads WalkingToAssignment for the way and IsWorking for the arrival. The chosen villager is
 * held in the static EmployeeDataProvider.CurrentSelected, so the outcome of a tap depends on the
 * taps before it. The tests disturb the walk by closing the game, visits, looking away, removals
 * or other input. Many end with AssertBothSidesAgree, after the state they care about has been
 * reached.
 */
using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

/// <summary>From the tap on a villager to its first stroke of work.</summary>
public sealed class AssignmentTests
{
    private const string Crystals = "product_currency_premium";

    /// <summary>
    /// Taps the villager first and the place second, because the tap on a place is meant for
    /// whoever is selected by then. It waits for nothing: the villager comes back still on the way,
    /// or still selected if the place refused it or asks for a choice.
    /// </summary>
    public static EmployeeDataProvider Send(PlayedGame game, int number, Target place)
    {
        var villager = game.Villagers[number];
        game.Tap(villager);
        game.Tap(place);
        return villager;
    }

    /// <summary>
    /// Three villagers are idle at the start, and each one sent to a bush lowers the counter by
    /// one.
    /// </summary>
    [Fact]
    public void The_idle_ones_are_counted_and_taken_in_turn()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var cycler = game.UntilShown<UnassignedEmployeeCyclerWidget>();
        // Answers with the index of whoever is selected after the tap, or -1 if nobody is.
        int Tap(string control)
        {
            game.Tap(control);
            game.Wait(0.4f);
            return Array.IndexOf(game.Villagers, EmployeeDataProvider.CurrentSelected);
        }

        Assert.Equal("3", cycler.DudeCounter.Text);
        // The taps run from left to right, so each result builds on the one before. With three
        // villagers the button goes on from 2 to 0, and "previous" goes from 0 back to 2.
        Assert.Equal([1, 2, 0, 2], [Tap("CyclerButton"), Tap("fade/next"), Tap("CyclerButton"), Tap("fade/previous")]);
        // Villager 2 is still selected from the last tap and takes this bush, which leaves two
        // idle and closes the cycler.
        game.Tap("berrybush");
        Assert.Equal(("2", false), (cycler.DudeCounter.Text, cycler.IsOpen));
        // The two that are left get bushes 2 and 3, so that nobody competes for a place.
        for (var i = 2; i <= 3; i++)
        {
            Tap("CyclerButton");
            game.Tap("berrybush#" + i);
        }
        Assert.Equal(("0", false), (cycler.DudeCounter.Text, cycler.CyclerButton!.Interactable));
        Assert.True(cycler.Sleeper!.Alpha < 0.5f);
        game.Until("all three work", () => game.Villagers.All(villager => villager.IsWorking));
        game.AssertBothSidesAgree();
    }

    /// <summary>
    /// A walk that is cut off by closing the game must count as work on return, whether the player
    /// was at home or at a neighbour's.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_is_on_the_way_when_the_game_closes_has_work(bool isAtNeighbour)
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var villager = Send(game, 0, "berrybush");
        Assert.Equal((true, false), (villager.WalkingToAssignment, villager.IsWorking));
        if (isAtNeighbour)
            game.Visit(game.AddNeighbour());
        game.ComeBack();
        // The villager is read from the game again, as the one held from before belongs to the
        // session that was closed.
        Assert.True(game.Villagers[0].IsWorking);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Who_is_on_the_way_when_the_player_logs_in_anew_has_work()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        game.Expect(Loca.Get("popup_app_restart_requested_title"));
        var villager = Send(game, 0, "berrybush");
        Assert.True(villager.WalkingToAssignment);
        // The restart is forced while the villager is still walking, which the assertion above
        // makes sure of.
        game.Get<IMessageBus>().Publish(new TerminateGameMessage(this, TerminateError.ForceRestart));
        game.Until("the game starts anew", () => !game.IsRunning);
        game.Tap("ErrorNotification/PopupButton");
        game.Enter();
        // Looks for the worker by its state and not by its number, and fails as well if a second
        // one had been set to work.
        Assert.Single(game.Villagers, one => one.IsWorking);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_is_on_the_way_works_while_the_player_looks_elsewhere(bool isAtNeighbour)
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var villager = Send(game, 0, "berrybush");
        if (isAtNeighbour)
            game.Visit(game.AddNeighbour());
        // The short absence falls into the walk and the long one outlasts the work. Zero seconds
        // left at the end therefore prove that the work began and ran out while nobody was
        // looking.
        game.LookAway(TimeSpan.FromMinutes(1));
        game.LookAway(TimeSpan.FromHours(1));
        if (isAtNeighbour)
            game.GoHome();
        Assert.Equal((false, 0), (villager.WalkingToAssignment, villager.CurrentAssignment!.WorkingPlace.WorkingPlaceData!.CompletionTime!.GetRemainingSeconds()));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Who_moves_in_while_the_player_looks_away_from_a_neighbour_does_not_set_off_once_more()
    {
        // The park begins with three villagers, so the added one has number 3.
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().AddVillager(isMale: true, phase: 3).Put(Family.Hut));
        game.ClosePopups();
        var guest = Send(game, 3, Family.Hut);
        Assert.True(guest.WalkingToAssignment);
        game.Visit(game.AddNeighbour());
        game.LookAway(TimeSpan.FromMinutes(1));
        // Listening starts only after the time away, so the list holds just the walks that coming
        // home sets off. The guest has a living place by then and must not start for it again.
        var walks = game.Listen<EmployeeGoesToWorkMessage>();
        game.GoHome();
        Assert.Equal((true, 0), (guest.GetLivingPlace() != null, walks.Count));
        game.AssertBothSidesAgree();
    }

    /// <summary>
    /// Follows one job of 21600 seconds through one, two, one, no and again one worker, and looks
    /// at the pins in between.
    /// </summary>
    [Fact]
    public void More_hands_shorten_the_work_and_the_pins_follow_it()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var job = new StandInJob(game);
        // Brings the pins up to date, gives them time to appear and returns the active one with
        // this config, or null if there is none. The null is a result too: it shows that the pin
        // is gone.
        Pin? Shown(PinConfig? config)
        {
            job.ShowPins();
            game.Wait(0.6f);
            return game.World.Scenes.FindAll<Pin>().FirstOrDefault(pin => pin.Object.ActiveInHierarchy && pin.Config == config);
        }

        // The pin first finds a villager, then takes it.
        game.Tap(Shown(job.Pins.MissingWorker)!);
        Assert.NotNull(EmployeeDataProvider.CurrentSelected);
        game.Tap(Shown(job.Pins.MissingWorker)!);
        Assert.Null(Shown(job.Pins.MissingWorker));
        game.Until("one works", () => job.GetWorkers().Length == 1);
        Send(game, 0, job.Owner);
        game.Until("two work", () => job.GetWorkers().Length == 2);
        // Two workers halve the 21600 seconds to 10800. The 20 seconds below that leave room for
        // the time that passes in the test.
        Assert.InRange(job.CompletionTime!.GetRemainingSeconds(), 10780, 10800);
        game.AssertBothSidesAgree();

        new UnassignEmployeeCommand(job.Assignment, job.GetWorkers()[0]).Execute();
        // With one worker left the rest counts at single speed again, so it doubles to nearly
        // 21600. What was done in the meantime stays done, hence the range below.
        Assert.InRange(job.CompletionTime!.GetRemainingSeconds(), 21500, 21600);
        game.AssertBothSidesAgree();
        // Without workers there is no completion time at all, and the pin asks for somebody again.
        job.CallWorkersBack();
        Assert.Null(job.CompletionTime);
        Assert.NotNull(Shown(job.Pins.MissingWorker));
        game.AssertBothSidesAgree();

        // Those called back would walk into the tap.
        game.Wait(5);
        Send(game, 2, job.Owner);
        game.Until("the third works", () => job.GetWorkers().Length == 1);
        // Six hours are the full 21600 seconds that a single worker needs.
        game.Skip(TimeSpan.FromHours(6));
        game.ClosePopups();
        // Once the work is finished, calling back has no effect: the worker stays until the result
        // is collected.
        job.CallWorkersBack();
        Assert.Single(job.GetWorkers());
        game.Tap(Shown(job.Pins.Finish)!);
        // Commits the same pin once more after the tap. The result may be counted only once, so
        // Collected has to stay at 1.
        job.CommitPinAction(job.Pins.Finish);
        Assert.Equal(1, job.Collected);
    }

    /// <summary>
    /// The first tap on the pin selects somebody and the second sends them. This must also hold
    /// when a villager stands behind the pin on the screen and could catch the tap.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_pin_of_a_place_stays_for_the_tap_that_sends_whom_the_first_one_chose(bool isSomebodyBehind)
    {
        const string bench = "building_workbench";
        using var game = PlayedGame.Start(park => park.NoQuests().Building(bench).Goods("product_stone", 10));
        game.Plan(bench, "recipe_biface");
        game.Tap("ProductionIngameInfo/StartButton");
        game.Tap(new Vector2(game.World.System<Screen>().Width / 2f, 60));
        var cell = game.Thing(bench).Spatial.CenterCell;
        game.LookAt(cell.X, cell.Y);
        game.Until("it asks for somebody", () => game.PinOver(bench, VOEmployee.ICON_WORKER_MISSING) != null);
        game.Wait(1);
        // The spot on the screen is taken once and used for all three taps, so they land in the
        // same place even if the pin changes or goes away between them.
        var pixel = game.PixelOf(game.PinOver(bench, VOEmployee.ICON_WORKER_MISSING)!);
        if (isSomebodyBehind)
        {
            // Follows the line of sight through the pin down to the ground and puts villager 2
            // there. Cells count downwards where Z counts upwards, so a Z of -12.5 becomes row 12.
            var behind = game.World.System<Cameras>().Main!.ScreenPointToRay(pixel).OnLevel()!.Value;
            game.Villagers[2].Teleport(Cell.GetCell((int)behind.X, (int)-behind.Z, 0));
            game.Step(2);
        }
        game.Tap(pixel);
        var chosen = EmployeeDataProvider.CurrentSelected!;
        // With somebody behind the pin it is that villager who gets chosen, otherwise it is
        // another one. Neither may set off at the first tap.
        Assert.Equal((isSomebodyBehind, false), (chosen == game.Villagers[2], chosen.WalkingToAssignment));
        game.Tap(pixel);
        Assert.True(chosen.WalkingToAssignment);
        // One tap too many calls nobody else to the only place.
        game.Tap(pixel);
        Assert.Null(EmployeeDataProvider.CurrentSelected);
        game.Until("it works", () => chosen.IsWorking);
    }

    /// <summary>
    /// With all three villagers on their way to the bush, the tap on the pin finds nobody and must
    /// say so in exactly one message.
    /// </summary>
    [Fact]
    public void The_pin_of_a_place_tells_when_nobody_is_free()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var (job, texts) = (new StandInJob(game), game.Listen<ShowScrollingMessageMessage>());
        for (var i = 0; i < 3; i++)
            Send(game, i, "berrybush");
        job.ShowPins();
        game.Wait(1);
        game.Tap(game.World.Scenes.FindAll<Pin>().First(pin => pin.Object.ActiveInHierarchy && pin.Config == job.Pins.MissingWorker));
        Assert.Equal(Loca.Get("nobody_is_free"), Assert.Single(texts).State.Text);
    }

    /// <summary>
    /// Two food are too few for the fir, and the birch is refused for another reason. The berry
    /// bush then accepts the same villager.
    /// </summary>
    [Fact]
    public void A_refusal_is_shown_costs_nothing_and_leaves_the_villager_waiting()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Food(2).Put("birchtree"));
        var pins = game.Listen<ShowPinMessage>();
        var villager = Send(game, 0, "firtree");
        Assert.Contains(pins, pin => pin.Config.IconName == VOEmployee.ICON_FOOD_NEEDED);
        // Nobody is selected anew here: the refusal left the villager selected, and that is what
        // these taps on the birch and later on the bush rely on.
        game.Tap("birchtree");
        // The refusal may show itself as a popup or as a pin with the missing axe, and either will
        // do.
        Assert.True(game.HasPopup || pins.Exists(pin => pin.Config.IconName == "icon_product_stone_axe"));
        game.ClosePopups();
        Assert.Equal((2, false), (game.Get<IFoodManager>().CurrentFood, villager.WalkingToAssignment));
        game.Tap("berrybush");
        game.Until("it picks berries", () => villager.IsWorking);
        game.AssertBothSidesAgree();
    }

    /// <summary>
    /// Food is taken on arrival and not at the tap, so somebody who is called off or finds the
    /// place filled costs nothing.
    /// </summary>
    [Fact]
    public void Who_comes_too_late_or_is_called_off_takes_nothing_and_blocks_nothing()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Food(20));
        var tree = game.Things("firtree")[^1];
        var place = tree.GetModule<IWorkingPlace>()!;
        var villager = Send(game, 0, tree);
        Assert.True(place.IsWorkerWalking);
        // Selecting a villager on the way calls the walk off, which also frees the place it was
        // going to.
        villager.Selected = true;
        Assert.False(place.IsWorkerWalking || villager.WalkingToAssignment);
        // The first one is still selected and sets off again, then the second follows to the same
        // tree.
        game.Tap(tree);
        var second = Send(game, 1, tree);
        game.Until("both have arrived", () => !place.IsWorkerWalking);
        // Only one of the two may work, which the inequality checks. The food fell from 20 to 15,
        // so the price of 5 was paid once; if both had paid, 10 would be left.
        Assert.Equal((15, true), (game.Get<IFoodManager>().CurrentFood, villager.IsWorking != second.IsWorking));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_tap_on_the_pin_of_a_walk_is_one_on_what_it_stands_over_and_leads_back_to_that()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        Send(game, 0, "berrybush#4");
        // A walk has one pin over its goal and one over the walker. This finds the pin at the
        // goal, whose entity is no villager; comparing with false also leaves out pins that have
        // no provider or entity.
        var pin = game.World.Scenes.FindAll<Pin>().Find(pin => pin.Config is { StandsForEntity: true } && pin.Config.PinProvider?.Entity?.HasModule<EmployeeDataProvider>() == false)!;
        var bush = pin.Config!.PinProvider!.Entity;
        var tapped = game.Listen<GameEntitySelectedMessage>();
        game.Tap(pin);
        Assert.Same(bush, Assert.Single(tapped).GameEntity);
        // A tap on the walker's own pin leaves the order standing, although selecting the villager
        // directly would call it off.
        game.Tap(game.World.Scenes.FindAll<Pin>().Find(pin => pin.Config is { StandsForEntity: true } && pin.Config.PinProvider?.Entity == game.Villagers[0].Owner)!);
        Assert.True(game.Villagers[0].WalkingToAssignment);

        var cell = bush.Spatial.CenterCell;
        // Moves the view 40 cells aside and makes sure that the bush is out of sight, as otherwise
        // the return would prove nothing.
        game.LookAt(cell.X + 40, cell.Y);
        Assert.False(WorldGUIUtils.IsInSight(cell));
        game.Tap(pin);
        game.Until("the bush is seen again", () => WorldGUIUtils.IsInSight(cell), 3);
    }

    /// <summary>
    /// The pin that travels with a walker must let taps through while it is close to a finish pin.
    /// </summary>
    [Fact]
    public void Who_walks_past_a_green_tick_does_not_take_its_taps()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        // Puts a finish pin over each fir and bush, so that the way to the rocks is likely to pass
        // some of them.
        foreach (var plant in game.Things("firtree").Concat(game.Things("berrybush")))
            plant.GetModule<PinModule>()!.ShowPin(PinTemplate.PIN_FINISH);
        var villager = Send(game, 0, "rockpile");
        var pins = game.World.Scenes.FindAll<Pin>();
        var walk = pins.Find(pin => pin.Config?.PinProvider?.Entity == villager.Owner)!.Object.Parent!;
        var ticks = pins.Where(pin => pin.PinType == PinTemplate.PIN_FINISH.PinType).Select(pin => pin.Object.Parent!.Rect!).ToList();
        var met = 0;
        while (villager.WalkingToAssignment)
        {
            game.Wait(0.1f);
            // Only positions closer than 30 to a tick count. Further away the walker's pin may
            // take taps, so nothing is checked there.
            if (!ticks.Exists(tick => Vector2.Distance(tick.AnchoredPosition, walk.Rect!.AnchoredPosition) < 30))
                continue;
            met++;
            Assert.False(walk.Get<CanvasGroup>()!.BlocksPointer);
        }
        // Guards against a walk that met no tick, in which case the loop would have checked
        // nothing.
        Assert.True(met > 0);
    }

    [Fact]
    public void An_order_is_not_dropped_for_a_cheer()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Villager(0, home: Family.Hut));
        // A finished and collected job gives the villager experience, which the assertion on
        // Experience confirms, and so a reason to cheer during the next order.
        game.Send(0, "firtree");
        game.Skip(TimeSpan.FromHours(2));
        game.Collect("firtree");
        var villager = Send(game, 0, "berrybush#4");
        Assert.True(villager.Employee.Experience.Current > 0);
        // A dropped order would end the walk as well, so only the check of IsWorking after it
        // tells arrival from giving up.
        game.Until("it has arrived", () => !villager.WalkingToAssignment);
        Assert.True(villager.IsWorking);

        var second = Send(game, 1, "berrybush#3");
        game.Wait(0.5f);
        // Changes the looks of the second villager half a second into its walk, and the order must
        // survive that too.
        new ChangeEmployeePartsCommand(second.Employee, second.Owner).Execute();
        game.Until("the second has arrived", () => !second.WalkingToAssignment);
        Assert.True(second.IsWorking);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void An_order_outlasts_what_is_built_on_the_way_and_a_visit()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Put(Family.Hut));
        game.ClosePopups();
        var hut = game.Thing(Family.Hut);
        var first = Send(game, 0, "berrybush#4");
        game.Wait(0.5f);
        game.Hold(hut);
        // Sets the hut down on the very cell where the villager is walking, so that its way has to
        // be found again from inside the building's ground.
        hut.Spatial.MoveTo(first.Owner.Spatial.Cell);
        game.Get<IInputManager>().StopInputMode(InputModeStop.Commit);
        game.Until("the first has arrived", () => !first.WalkingToAssignment);
        Assert.True(first.IsWorking);

        var second = Send(game, 1, "berrybush#3");
        game.Wait(0.5f);
        game.Visit(game.AddNeighbour());
        // The walk counts as stopped during the visit. It need not run again at home for long, or
        // at all, so the wait below passes as soon as nobody is walking.
        Assert.False(second.WalkingToAssignment);
        game.GoHome();
        game.Until("the second has arrived", () => !second.WalkingToAssignment);
        Assert.True(second.IsWorking);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Who_walks_where_the_player_pointed_walks_on_while_the_player_does_something_else()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Food(5).Goods("product_biface", 1));
        var villager = game.Villagers[0];
        var goal = villager.Owner.Spatial.Cell.Translated(-14, 4, 0);
        game.Hand("product_biface", villager);
        game.Tap(goal);
        // Handing over the tool makes the villager cheer first. The other actions may begin only
        // when it is following its path, or they would not disturb the walk.
        game.Until("he has done with cheering", () => villager.Owner.GetModule<AgentModule>()!.CurrentJobIsOfType<FollowPathJob>(), 1);
        game.Drag(game.Tile("product_berries").Face, "NeedsWidget/drop area");
        game.Tap("EngerySpells/spell");
        game.Wait(0.5f);
        game.Back();
        game.Until("he is there", () => villager.Owner.Spatial.Cell == goal, 15);
        // The villager was never tapped again, so this also shows that it stayed selected through
        // the meal, the spell and the walk.
        game.Tap("berrybush");
        Assert.True(villager.WalkingToAssignment);
    }

    /// <summary>
    /// Using a potion or a pin in between must not lose the choice of villager, so the tap on a
    /// bush afterwards still sends it.
    /// </summary>
    [Fact]
    public void Who_was_chosen_still_waits_for_a_place_after_something_else_was_done()
    {
        using var game = PlayedGame.Start(park => park.Level(6).NoQuests().Goods("product_potion_haste", 1).Pen(Keeping.SmallPen).Put("dodo", change: dodo => dodo["tamed"] = true));
        // Gives the fir a job that is running, as the potion needs something to be used on.
        game.Send(0, "firtree");
        game.Tap(game.Villagers[1]);
        game.OpenBasket();
        game.Tap(game.Tile("product_potion_haste").Face);
        game.Wait(1);
        var card = game.UntilShown<EmployeeContextMenu>();
        // The card stops asking for a place while the potion is in hand and asks again once it is
        // used. The stock of 0 proves that the tap on the fir spent it.
        Assert.False(card.Question.ActiveSelf);
        game.Tap(game.Thing("firtree"));
        game.Wait(1);
        Assert.True(card.Question.ActiveSelf);
        Assert.Equal(0, game.Stock("product_potion_haste"));
        game.Tap("berrybush");
        Assert.True(game.Villagers[1].WalkingToAssignment);

        game.Tap(game.Villagers[2]);
        game.TapPinOver("dodo", "constructions/construction_enclosure_round_small");
        game.Tap("berrybush#2");
        Assert.True(game.Villagers[2].WalkingToAssignment);
    }

    /// <summary>
    /// Either end of an order may vanish during the walk. Without the place nobody works, and
    /// without the villager the place must not go on waiting.
    /// </summary>
    [Fact]
    public void The_place_or_the_villager_may_go_on_the_way()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var bush = game.Things("berrybush")[^1];
        var villager = Send(game, 0, bush);
        game.Parks.Own.EntityManager.RemoveEntity(bush);
        game.Until("it has arrived", () => !villager.WalkingToAssignment);
        Assert.False(villager.IsWorking);

        var place = game.Things("firtree")[^1].GetModule<IWorkingPlace>()!;
        // Send runs first, so the villager is already on the way to this fir when it is removed.
        game.Get<IEmployeeManager>().RemoveEmployee(Send(game, 1, game.Things("firtree")[^1]));
        game.Wait(1);
        Assert.False(place.IsWorkerWalking);
    }

    /// <summary>
    /// The choice of an option starts the walk, but its price of one crystal is due only when the
    /// villager arrives.
    /// </summary>
    [Fact]
    public void An_option_is_chosen_first_and_paid_on_arrival()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Unlock("feature_working_options").Crystals(1));
        var villager = Send(game, 0, "berrybush");
        // A second tap on the same bush leaves the options open, so one of them can still be
        // chosen.
        game.Tap("berrybush");
        game.Tap("ButtonGroup/WorkingOptionButton#2");
        game.Until("it works", () => villager.IsWorking);
        // Option 2 takes 480 seconds here, and the range allows for two that have passed.
        Assert.InRange(villager.CurrentAssignment!.WorkingPlace.WorkingPlaceData!.CompletionTime!.GetRemainingSeconds(), 478, 480);

        villager = Send(game, 1, "berrybush#2");
        game.Tap("ButtonGroup/WorkingOptionButton#4");
        game.UntilPopup();
        // Backing out of the question neither sends the villager nor deselects it, so the next
        // choice needs no new tap on it.
        game.Back();
        game.Wait(1);
        Assert.Equal((true, false), (villager.Selected, villager.WalkingToAssignment));
        void Sprint(string bush)
        {
            game.Tap(bush);
            game.Tap("ButtonGroup/WorkingOptionButton#4");
            game.UntilPopup();
            game.Tap("=Yes");
        }

        Sprint("berrybush#2");
        // The crystal is still there during the walk and is gone when the work begins.
        Assert.Equal(1, game.Stock(Crystals));
        game.Until("it sprints", () => villager.IsWorking);
        Assert.Equal((0, 4), (game.Stock(Crystals), villager.CurrentAssignment!.WorkingPlace.WorkingPlaceData!.WorkingOption));

        // No crystal is left for this villager. It may still set off, but on arrival a popup comes
        // up in place of work.
        game.Tap(villager = game.Villagers[2]);
        Sprint("berrybush#3");
        game.Until("it has arrived", () => !villager.WalkingToAssignment);
        game.UntilPopup();
        Assert.False(villager.IsWorking);
        game.ClosePopups();
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Of_several_jobs_the_player_chooses_one()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        // Both jobs sit on the same building, because the second leaves the first in place. One
        // tap therefore offers two jobs.
        var (first, second) = (new StandInJob(game), new StandInJob(game));
        var villager = Send(game, 0, first.Owner);
        game.UntilShown<EmployeeChooseJobMenu>();
        // Fills the first job while the menu is already open. The button must check again and
        // refuse, and the villager stays selected for another try.
        first.Room = 0;
        game.Tap("buttons/ContextMenuButton#1");
        Assert.Equal((true, false), (villager.Selected, villager.WalkingToAssignment));
        first.Room = 1;
        game.Tap(first.Owner);
        game.Tap("buttons/ContextMenuButton#2");
        game.Until("it works", () => villager.IsWorking);
        Assert.Same(second.Assignment, villager.CurrentAssignment);
    }
}
