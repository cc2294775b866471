/*
 * Plays the life of a family from the first hut to the farewell of a grown child, and the love
 * spell with its refusals, arrows and hints. Each test prepares a park, then acts as a player
 * would and compares popups, scrolling texts, arrows and villager data with what is expected.
 * Listeners are set up before the taps they record, because the lists are read only at the end.
 * Villagers are mostly addressed by index: the park starts with three, so the first one added is
 * number 3, and Couple fills 3 and 4.
 */
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;
using static Tuppets.Tests.Play.Family;

namespace Tuppets.Tests.Play;

public sealed class FamilyTests
{
    [Fact]
    public void A_newcomer_gets_a_hut_falls_in_love_and_has_a_baby()
    {
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Unlock("spell_love").Crystals(10).Put(Hut).AddVillager(isMale: true, phase: 3));
        var guest = game.Villagers[3];
        var arrows = game.Listen<ShowEntityHighlightArrowsMessage>();
        game.TapPin(guest.Owner, EmployeeLivingPlaceModule.NeedPin);
        Assert.Equal("A home, please", game.Answer("OK"));
        Assert.Same(guest, EmployeeDataProvider.CurrentSelected);
        Assert.Equal([game.Thing(Hut)], arrows[^1].GoodEntities);
        game.Tap("berrybush");
        // Without a home he isn't sent to work: the tap on the bush leaves him standing, with the
        // hut pin over him.
        Assert.False(guest.WalkingToAssignment);
        Assert.NotNull(game.PinOver(guest.Owner, LivingPlaceModule.HutIcon));
        game.Tap(Hut);
        game.Until("he has moved in", () => guest.GetLivingPlace() != null);
        game.Restart();

        var (man, woman) = (game.Villagers[3], game.Villagers.First(villager => villager.Employee.Gender == Gender.Female));
        // Created before the spell is cast, since it counts from messages on the bus. One couple
        // must give exactly one step.
        using var started = new FamilyStartedCondition(game.Get<IMessageBus>());
        var looks = game.Listen<FocusMessage>();
        game.TakeTheHeart();
        game.Tap(woman);
        game.Tap(man);
        // Choosing the second partner moves the view to the hut that is tapped next.
        Assert.Equal(game.Thing(Hut).Spatial.CenterCell, looks[^1].Cell);
        game.Tap(Hut);
        Assert.Contains(man.Employee.Name!.Translation, game.UntilShown<EmployeePartnerNotification>().PartnerText.Text);
        game.Answer("OK");
        // The man comes first in the couple although the woman was tapped first, so the order
        // doesn't follow the taps.
        Assert.Equal([man.Id, woman.Id], game.FamilyIn().Couple.Select(id => id.Value));
        Assert.Equal(1, started.Steps);
        Assert.IsNotType<LoveSpellInputMode>(game.Get<IInputManager>().GetCurrentInputMode());
        game.Restart();

        game.Until("the baby is announced", () => game.HasPopup, 300);
        // The unborn baby already takes a place: four villagers and the baby make 5. The number is
        // still 5 once it has been born.
        Assert.Equal(5, game.Get<IEmployeeManager>().GetCurrentPopulation());
        // Leaves while the announcement is open, which then has to be shown again.
        game.ComeBack();
        var first = game.UntilShown<BirthBabyNotification>().ChildNameInfo.Text;
        var name = game.FamilyIn().BabyNameId;
        // The name that was paid for doesn't wait behind news.
        game.Get<IMessageBus>().Publish<ShowPopupMessage>(new ShowTextMessage(this, "", "News", ""));
        game.Answer("Another name");
        // Agrees to the price of one crystal, which takes the stock from 10 to 9.
        game.Answer("Yes");
        Assert.NotEqual(first, game.UntilShown<BirthBabyNotification>().ChildNameInfo.Text);
        // Arguments are evaluated from left to right, so the old name is compared with the new
        // one, and the variable then holds the new name for the check after the birth.
        Assert.NotEqual(name, name = game.FamilyIn().BabyNameId);
        // Closed with the popup still open: what was paid for stays.
        Assert.Equal(9, game.Stock(Crystals));
        game.Restart();

        game.UntilShown<LivingPlaceIngameInfo>();
        Assert.False(game.HasPopup);
        game.Skip(TimeSpan.FromMinutes(9));
        game.TapPin(game.Thing(Hut), LivingPlaceModule.PIN_FINISH);
        game.UntilShown<NewEmployeeNotification>();
        game.Answer("OK");
        var baby = game.Villagers[4].Employee;
        Assert.Equal((name, 2, 5), (baby.EmployeeNameId, baby.Parents.Count, game.Get<IEmployeeManager>().GetCurrentPopulation()));
        game.Restart();

        game.Tap(Hut);
        var menu = game.UntilShown<LivingPlaceContextMenu>();
        Assert.Equal((2, 1), (menu.ParentListConfig.Object.Children.Count, menu.ListConfig.Object.Children.Count));
        // The bonus of a hut that hasn't been improved; the upgrade test expects 110 % in the same
        // place.
        Assert.StartsWith("100 %", menu.ExperienceBonus.Text);
        game.Back();
        // A single step back closes the menu and must not leave or open a popup.
        Assert.Equal((null, false), (game.World.Scenes.Find<LivingPlaceContextMenu>(), game.HasPopup));
    }

    [Fact]
    public void A_child_grows_through_all_ages_and_says_farewell()
    {
        // A negative time means the baby is due at once, so the announcement comes without any
        // waiting.
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Couple(babyIn: -1));
        game.UntilShown<BirthBabyNotification>();
        game.Until("the popup closes by itself", () => !game.HasPopup, 5);
        game.TapPin(game.Thing(Hut), LivingPlaceModule.PIN_FINISH);
        var id = game.Villagers[5].Id;
        var phases = new List<uint>();
        var days = 0;
        // Each round is one visit 25 hours after the last. The loop ends when the child is no
        // longer among the villagers, and days then holds the number of visits it lived through.
        for (; Child() is { } child; days++)
        {
            phases.Add(child.Employee.LifePhase);
            if (days == 2)
            {
                // Grown up and moved out: it fetches food, and nothing else.
                var home = child.Owner.GetModule<EmployeeLivingPlaceModule>()!;
                // The same question is put for two workplaces: the bush is accepted and the tree
                // refused, which shows that the limit depends on the kind of work and not on the
                // villager alone.
                Assert.Equal(HasJobResultType.Accept, home.MayAssignTo(game.Thing("berrybush").GetModule<IWorkerAssignmentModule>()!));
                Assert.Equal(EmployeeLivingPlaceJobResultType.OnlyLivingPlacesAllowed, home.MayAssignTo(game.Thing("firtree").GetModule<IWorkerAssignmentModule>()!));
            }
            game.ComeBack(TimeSpan.FromHours(25));
            game.Wait(6);
            game.ClosePopups();
            game.AssertBothSidesAgree();
            // Stops the loop should the child never leave; without it the test would run on for
            // good.
            Assert.InRange(days, 0, 41);
        }
        // Distinct keeps the order of first appearance, so the ages must begin as 1, 2, 3, 4 with
        // none left out.
        Assert.Equal([1u, 2, 3, 4], phases.Distinct());
        Assert.Equal(41, days);

        // Searches by id because a place in the array may shift when others leave during these
        // weeks. Null ends the loop above.
        EmployeeDataProvider? Child() => Array.Find(game.Villagers, villager => villager.Id == id);
    }

    [Fact]
    public void The_heart_says_what_it_waits_for()
    {
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests());
        var texts = game.Listen<ShowScrollingMessageMessage>();
        game.TakeTheHeart();
        // The same tree is tapped before and after the pair is chosen, and the hint changes from
        // asking for a villager to asking for a hut.
        game.Tap("firtree");
        game.Tap(game.Villagers.First(villager => villager.Employee.Gender == Gender.Male));
        game.Tap(game.Villagers.First(villager => villager.Employee.Gender == Gender.Female));
        game.ClosePopups();
        game.Tap("firtree");
        Assert.Equal(["Not its type. Tap a single villager!", "Now they want a hut!"], texts.Select(text => text.State.Text));
    }

    [Fact]
    public void A_baby_whose_parent_has_died_is_named_and_hurried_only_with_crystals()
    {
        // The high age of villager 3 lets one parent die while the baby is still on its way, and
        // no crystals means nothing can be paid for at first.
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Crystals(0).Couple(babyIn: 4000).Villager(3, age: 3542400));
        // The baby must have its name before the game is stopped, as the checks after the return
        // compare against it.
        game.Until("the baby has a name", () => game.FamilyIn().BabyNameId != null);
        game.Kill();
        game.ComeBack();
        game.UntilShown<BirthBabyNotification>();
        // One death empties the whole couple, not just one half of it, yet the baby and its name
        // remain in the hut.
        Assert.Empty(game.FamilyIn().Couple);
        var name = game.FamilyIn().BabyNameId;
        game.Answer("Another name");
        game.Answer("Yes");
        game.ClosePopups();
        game.Tap("FinishButton");
        game.Answer("Yes");
        game.ClosePopups();
        // Both purchases were confirmed without a crystal to pay for them: the name is unchanged
        // and no fifth villager has appeared. Four are left of the original five.
        Assert.Equal((name, 4), (game.FamilyIn().BabyNameId, game.Villagers.Length));
        game.AssertBothSidesAgree();

        // The crystals arrive while the player is away, so the same button that did nothing before
        // can now finish the wait.
        game.ComeBack(meanwhile: park => park.Crystals(100));
        var panel = game.UntilShown<LivingPlaceIngameInfo>();
        // Tapping the hut hides the panel with its button, and the step back is needed before the
        // button can be tapped.
        game.Tap(Hut);
        Assert.False(panel.Object.ActiveSelf);
        game.Back();
        game.Tap("FinishButton");
        game.Answer("Yes");
        // Four villagers were left, so index 4 is the newborn. It must carry the name from before
        // the death.
        Assert.Equal((name, 2ul), (game.Villagers[4].Employee.EmployeeNameId, (ulong)game.Villagers[4].Employee.Experience.Points));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_hut_is_moved_and_improved_with_its_family_in_it()
    {
        using var game = PlayedGame.Start(park =>
            park.Level(5).NoQuests().Couple(babyIn: 4000).Unlock($"upgrade_{Hut}_1").Goods("product_wood", 20).Goods("product_leather", 2));
        game.Answer("OK");
        var hut = game.Thing(Hut);
        var start = hut.Spatial.Cell;
        // The long hold is what picks the hut up; the move counts only after it has been
        // confirmed.
        game.Drag(hut, hut.Spatial.CenterCell.Translated(0, 4, 0), holdFor: 1);
        game.Tap("confirm");
        Assert.NotEqual(start, hut.Spatial.Cell);
        // A hut with people in it can be moved but not removed.
        Assert.Equal(RemovableResult.NotEmpty, hut.GetModule<BuildingDataProvider>()!.Removable());

        game.Tap(Hut);
        game.Tap("UpgradeButton");
        game.Tap(game.UntilShown<UpgradeViewModel>().UpgradeButton!);
        game.Tap("UpgradeIngameInfo/StartButton");
        game.Staff(Hut, 3);
        // One skip finishes two things: 70 minutes are 4200 seconds, longer than the baby's 4000,
        // and the upgrade is done by then as well.
        game.Skip(TimeSpan.FromMinutes(70));
        // The new stage is taken first and the baby after it. Both pins belong to the same hut, so
        // each is picked by its type.
        game.TapPinOver(Hut, "icon_finish_upgrade");
        game.ClosePopups();
        game.TapPinOver(Hut, LivingPlaceModule.PIN_FINISH);
        game.Answer("OK");
        game.Tap(Hut);
        Assert.StartsWith("110 %", game.UntilShown<LivingPlaceContextMenu>().ExperienceBonus.Text);
        // The 110 % in the menu has to reach the villager's own experience as the factor 1.1.
        Assert.Equal(1.1f, game.Villagers[4].Employee.Experience.BonusFactor);
        game.Restart();
    }

    [Fact]
    public void Those_who_fill_up_a_tribe_of_one_work_once_they_have_a_hut()
    {
        // Villagers 1 and 2 are old enough to leave soon after the start, which shrinks the tribe
        // to one and makes room for newcomers.
        using var game = PlayedGame.Start(park => park.Level(2).NoQuests().Villager(1, age: 3542400).Villager(2, age: 3542400).Put(Hut));
        // Popups are closed inside the condition because it is asked again and again, and news
        // that comes up during the wait would otherwise stay open.
        game.Until("both have left and two have come", () =>
        {
            game.ClosePopups();
            return game.Villagers.Count(villager => villager.Employee.WorkerType == WorkerType.External) == 2;
        });
        game.Wait(2);
        game.ClosePopups();
        game.AssertBothSidesAgree();

        // Both set off for the same hut; the second finds it taken.
        foreach (var guest in game.Villagers[1..])
        {
            game.Tap(guest);
            game.Tap(Hut);
        }
        game.Until("nobody walks", () => game.Villagers.All(villager => !villager.WalkingToAssignment));
        // Which of the two gets the hut isn't fixed. Single insists on exactly one resident, whose
        // id is then turned into the index that Send expects.
        game.Send(Array.FindIndex(game.Villagers, villager => villager.Id == game.FamilyIn().Employees.Single()), "berrybush");
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_lonely_heart_does_not_cover_the_tick_of_finished_work()
    {
        using var game = PlayedGame.Start(park => park.Level(3).NoQuests().Villager(0, age: 172_800, home: Hut));
        var single = game.Villagers[0].Owner;
        game.Until("he feels lonely", () => IsHeartSeen(), 5);
        // With an infinite duration the tick doesn't run out by itself, so the heart can return
        // only because of HidePin.
        var tick = new PinConfig("icon_finish", PinBaseType.Info, float.PositiveInfinity);
        single.GetModule<PinModule>()!.ShowPin(tick);
        game.Until("the heart gives way", () => !IsHeartSeen(), 1);
        single.GetModule<PinModule>()!.HidePin(tick);
        game.Until("the heart is back", () => IsHeartSeen(), 2);
        game.TapPin(single, EmployeePartnerModule.NeedPin);
        game.Wait(0.1f);
        // The spell that would help isn't known yet.
        Assert.Contains("Butterflies", game.World.Scenes.Find<HintManager>()!.Current?.Text);

        // The pin may still exist while it is hidden, so its parent's CanvasGroup decides: seen
        // means that it takes taps. No pin at all gives null and so false.
        bool IsHeartSeen() => game.PinOver(single, EmployeePartnerModule.NeedPin)?.Object.Parent!.Get<Engine.CanvasGroup>() is { BlocksPointer: true };
    }

    [Fact]
    public void The_heart_says_why_somebody_cannot_be_chosen()
    {
        // Indices 3 and 4 are the couple, 5 is a child, 6 and 7 are men, 8 and 9 are women. Number
        // 8 is given number 6 as a parent by writing to the stored documents.
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Unlock("spell_love").Couple().AddVillager(phase: 1)
            .AddVillager(isMale: true, phase: 3).AddVillager(isMale: true, phase: 3).AddVillager(phase: 3).AddVillager(phase: 3)
            .With(player => player.Documents.All("employees")[8]["parents"] = new Newtonsoft.Json.Linq.JArray(player.Documents.All("employees")[6]["_id"]!)));
        var texts = game.Listen<ShowScrollingMessageMessage>();
        game.TakeTheHeart();
        // Six taps give four texts. 3 is taken and 5 too young; 6 is accepted as the first
        // partner; 7 is also a man and 8 is his daughter, so both are refused; 9 is accepted and
        // leads to the popup about a home.
        foreach (var villager in new[] { 3, 5, 6, 7, 8, 9 })
            game.Tap(game.Villagers[villager]);
        Assert.Equal(["Already taken", "Too young for that", "These two cannot have a baby together", "They are family!"], texts.Select(text => text.State.Text));
        Assert.Equal("A home, please", game.Answer("OK"));
        game.Tap(Hut);
        game.Back();
        // The only hut belongs to the first couple, so tapping it settles nobody: villager 6
        // remains without a home.
        Assert.Equal((false, null), (game.HasPopup, game.Villagers[6].GetLivingPlace()));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Why_somebody_does_not_move_in_is_told_in_words()
    {
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Villager(1, phase: 3, home: Hut).AddVillager(isMale: true, phase: 3).Put(Hut));
        var texts = game.Listen<ShowScrollingMessageMessage>();
        // Nothing says which of two equal huts is counted as number 1, so the one with a resident
        // is looked up.
        var (taken, free) = game.FamilyIn(Hut + "#1").Employees.Count > 0 ? (Hut + "#1", Hut + "#2") : (Hut + "#2", Hut + "#1");
        // Each pair meets another refusal: villager 0 wants no hut, villager 1 has one already,
        // and villager 3 tries the one that is occupied.
        foreach (var (villager, hut) in new[] { (0, free), (1, free), (3, taken) })
        {
            game.Tap(game.Villagers[villager]);
            game.Tap(hut);
            game.Wait(0.5f);
            // A refusal keeps the villager selected, so the player can try another hut straight
            // away.
            Assert.True(game.Villagers[villager].Selected);
        }
        Assert.Equal(["The fire is home enough for me", "I have a home already", "Somebody lives here already"], texts.Select(text => text.State.Text));

        // Far away he isn't heard.
        game.Tap(game.Villagers[1]);
        game.Villagers[1].Owner.Spatial.MoveTo(Cell.GetCell(10, 10, 0));
        // The text has to appear at the tapped hut, not at the distant cell where he now stands.
        game.Tap(free);
        Assert.Equal(("I have a home already", game.Thing(free).Spatial.CenterCell), (texts[^1].State.Text, texts[^1].State.Cell));
    }

    /// <summary>
    /// Runs once with a tap on the arrow and once with a tap on the villager; both must choose the
    /// same partner.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_heart_leads_to_the_only_match_whose_arrow_and_body_count_in_a_crowd(bool isBody)
    {
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Unlock("spell_love").Villager(0, age: 172_800, home: Hut));
        var (first, others) = (game.Villagers[0], game.Villagers[1..]);
        var match = others.First(villager => villager.Employee.Gender != first.Employee.Gender);
        // What the advisor speaks of can be tapped, though the villager's card is open.
        game.TapPin(first.Owner, EmployeePartnerModule.NeedPin);
        Assert.StartsWith(first.Employee.Name!.Translation, game.World.Scenes.Find<HintManager>()!.Current?.Text);
        game.TakeTheHeart();
        // Putting all the others on one cell makes the crowd, in which a tap could easily land on
        // the wrong villager.
        foreach (var other in others)
            other.Teleport(Cell.GetCell(112, 103, 0));
        game.Tap(first);
        // Choosing the first partner must move the view to the match by itself, as the test never
        // looks there.
        game.Until("the match is in sight", () => Ui.WorldGUIUtils.IsInSight(match.Owner.Spatial.Cell), 2);
        game.Wait(0.5f);

        // Neither a pin nor the end of a drag comes between.
        match.Owner.GetModule<PinModule>()!.ShowPin(new PinConfig("icon_finish", PinBaseType.Info, float.PositiveInfinity));
        // The message names the test as its sender and brings no entities. It must not clear
        // arrows that were set by another sender.
        game.Get<IMessageBus>().Publish(new ShowEntityHighlightArrowsMessage(this));
        game.Wait(1);
        var arrow = game.World.Scenes.FindAll<EntityHighlightArrow>().First(arrow => arrow.Entity == match.Owner);
        game.Tap(isBody ? match : game.World.System<Engine.Interface>().ToScreen(arrow.Object.Rect!.WorldArea.Center));
        game.Wait(0.5f);
        // A single arrow over the first one's hut proves that the match was taken: the spell has
        // gone on from partner to home.
        Assert.Equal([first.GetLivingPlace()!.Owner], game.World.Scenes.FindAll<EntityHighlightArrow>().Select(arrow => arrow.Entity!));
    }

    [Fact]
    public void A_quest_points_beside_the_arrows_of_the_heart()
    {
        // Quests stay switched on here, unlike in the other tests, because the arrow of a quest is
        // needed.
        using var game = PlayedGame.Start(park => park.Level(5).Unlock("spell_love"));
        game.TakeTheHeart();
        var singles = Targets();
        Assert.Equal(3, singles.Count);
        var shrine = game.World.Scenes.FindAll<ActiveStoryTaskViewModel>()[^1];
        // The card is open at first; tapping its icon before it has rolled up would not be the tap
        // that opens it.
        game.Until("the card rolls up", () => !shrine.IsOpen);
        game.Tap(shrine.Icon.Object);
        game.Wait(1);
        game.Tap(shrine.Link!);
        game.Wait(1);
        // The three singles keep their arrows and the quest adds a fourth.
        Assert.Equal(4, Targets().Count);
        game.Wait(3);
        // The arrow of the quest goes away after a few seconds and leaves the heart's three in
        // their old order.
        Assert.Equal(singles, Targets());
        game.Back();
        Assert.Empty(Targets());

        // Reads the arrows shown at the moment of the call and copies them into a new list, so the
        // earlier result stays fit for comparison.
        List<GameEntity> Targets() => [.. game.World.Scenes.FindAll<EntityHighlightArrow>().Select(arrow => arrow.Entity!)];
    }

    [Fact]
    public void A_newcomers_huts_have_no_arrows_while_a_spell_is_held_and_a_double_tap_chooses_once()
    {
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Unlock("spell_love").Put(Hut).AddVillager(isMale: true, phase: 3));
        game.Tap(game.Villagers[3]);
        Assert.Equal([game.Thing(Hut)], EntityHighlightRenderComponent.Targets);
        game.Tap("EngerySpells/spell");
        // Opening the spells is enough to clear the arrows over huts, even before a spell has been
        // picked.
        Assert.Empty(EntityHighlightRenderComponent.Targets);
        game.Tap("love Toggle");
        var woman = game.Villagers.First(villager => villager.Employee.Gender == Gender.Female);
        game.DoubleTap(woman);
        // If the second tap counted as well, it could undo or repeat the choice. The woman is
        // chosen and has no arrow; the man is still on offer and has one.
        Assert.Equal((false, true), (EntityHighlightRenderComponent.PointsAt(woman.Owner), EntityHighlightRenderComponent.PointsAt(game.Villagers[3].Owner)));
        game.Back();
        // Giving up the spell brings back the newcomer's own arrows.
        Assert.Equal([game.Thing(Hut)], EntityHighlightRenderComponent.Targets);

        game.TakeTheHeart();
        game.Tap(woman);
        game.Tap(game.Villagers[3]);
        game.Tap(Hut);
        game.Answer("OK");
        // Moving in through the spell also settles his search for a home, so hint and arrows must
        // both go.
        game.Until("he asks for no other home", () => game.World.Scenes.Find<HintManager>()!.Current == null && !EntityHighlightRenderComponent.Targets.Any(), 3);
    }

    [Fact]
    public void A_tick_can_be_tapped_while_the_heart_finds_nobody()
    {
        // Turns all three villagers into children, so that the heart has nobody to offer from the
        // start.
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Unlock("spell_love").Villager(0, phase: 1).Villager(1, phase: 1).Villager(2, phase: 1));
        game.Send(0, "berrybush");
        game.Skip(TimeSpan.FromMinutes(5));
        game.TakeTheHeart();
        Assert.Equal("Love has to wait", game.Answer("OK"));
        game.Collect("berrybush");
        // Collecting went through although the spell was still held, and it didn't end the spell
        // either.
        Assert.IsType<LoveSpellInputMode>(game.Get<IInputManager>().GetCurrentInputMode());
    }

    [Fact]
    public void Love_that_finds_nobody_says_so()
    {
        using var game = PlayedGame.Start(park =>
        {
            park.Level(5).NoQuests().Unlock("spell_love");
            // Those with gender 0 become grown singles with a home and the rest become children,
            // so somebody can be chosen but no partner exists.
            foreach (var (number, villager) in park.Player.Documents.All("employees").Index())
            {
                if ((int)villager["gender"]! == 0)
                    park.Villager(number, phase: 3, age: 172_800, home: Hut);
                else
                    park.Villager(number, phase: 1);
            }
        });
        var single = game.Villagers.First(villager => villager.Employee.Gender == Gender.Male);
        game.Tap(single);
        game.Wait(0.1f);
        Assert.Contains("Wait for a newcomer", game.World.Scenes.Find<HintManager>()!.Current?.Text);
        game.Back();
        game.TakeTheHeart();
        // Unlike in a park of children, taking the heart raises no popup here, since a first
        // partner can be found. The message comes only once he has been tapped.
        Assert.False(game.HasPopup);
        game.Tap(single);
        Assert.Equal("Love has to wait", game.Answer("OK"));
    }

    [Fact]
    public void The_list_of_villagers_tells_what_each_does_and_leads_to_it()
    {
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Couple().Villager(0, tools: ["product_biface", "product_tunic_leather"]));
        game.Tap(game.Villagers[0]);
        game.Tap(game.Thing("berrybush"));
        game.Tap("=Villagers");
        var window = game.UntilShown<EmployeeWindow>();
        Assert.StartsWith("5 / ", window.PopulationLimit.Text);
        var (busy, idle) = (Entry(0), Entry(1));
        // He is still on his way, yet the list must already show him as working.
        Assert.True(game.Villagers[0].WalkingToAssignment);
        Assert.Equal((true, false, true), (busy.WorkingImage!.Object.ActiveSelf, busy.NoWorkImage!.ActiveSelf, idle.NoWorkImage!.ActiveSelf));
        game.Until("the work begins", () => game.Supplier("berrybush").CompletionTime != null);
        game.Wait(2);
        Assert.Equal((true, false), (busy.WorkingImage.Object.ActiveSelf, busy.NoWorkImage.ActiveSelf));
        Assert.Equal((2, 1), (busy.Object.AllBelow<InventorySlotViewModel>().Count, busy.Object.AllBelow<SkillViewModel>().Count));
        game.Tap(busy.ActiveSlot!);
        game.Wait(1);
        // Tapping the entry of somebody at work must not select him, whereas the idle villager
        // below is selected and ready to be given work.
        Assert.Null(EmployeeDataProvider.CurrentSelected);

        game.Tap("=Villagers");
        window = game.UntilShown<EmployeeWindow>();
        game.Wait(1);
        // The entry of villager 4 is reached only after turning to the next page.
        game.Tap("Pager/next");
        game.Wait(1);
        game.Tap(Entry(4).ActiveSlot!);
        game.Wait(1);
        Assert.Same(game.Villagers[4], EmployeeDataProvider.CurrentSelected);
        Assert.IsType<EmployeeAssignmentInputMode>(game.Get<IInputManager>().GetCurrentInputMode());

        // Uses the window variable as it stands when called, so after the list has been reopened
        // it searches the new window. Single fails if a villager is missing or listed twice.
        EmployeeViewModel Entry(int villager) => window.Object.AllBelow<EmployeeViewModel>().Single(entry => entry.Employee == game.Villagers[villager].Employee);
    }
}
