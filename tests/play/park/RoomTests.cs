/*
 * Plays the park at several screen sizes and checks that markers, menus, panels and passing words
 * can be seen and tapped wherever their object lies. Most tests set up a park, bring an object to
 * a chosen place on the screen with `See`, open what belongs to it and measure that, often over a
 * grid of places. `IsWhole` and `Top` do the common check by asking what lies uppermost at five
 * points. `WorldArea` is measured from the middle of the canvas, but `Cover` and
 * `PanelRoom.FindArea` from its lower left corner, so the two kinds must not be mixed unconverted.
 */
using System.Numerics;
using Engine;
using Tuppets.Animals;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Tests.Play;

/// <summary>What floats over the park keeps clear of the display, wherever its object is seen.</summary>
public sealed class RoomTests
{
    private const string Hut = "building_grass_hut";

    [Theory]
    [InlineData(960, 540)]
    [InlineData(1024, 768)]
    [InlineData(1920, 1080)]
    public void Markers_of_what_lies_beyond_the_screen_can_be_tapped_at_every_edge(int width, int height)
    {
        using var game = Start(width, height);
        // This opens the villager's card, so the markers have that to keep clear of as well.
        game.Tap(game.Villagers[0]);
        var hut = game.Thing(Hut);
        hut.GetModule<PinModule>()!.ShowPin(new PinConfig("icon_finish", PinBaseType.Bubble, float.PositiveInfinity) { ShowOffSceen = true, ShowOnScreen = false });
        game.Wait(2);
        for (var turn = 0; turn < 360; turn += 15)
        {
            var way = Vector2.Normalize(new Vector2(MathF.Cos(turn * Angles.ToRadians), MathF.Sin(turn * Angles.ToRadians)));
            // A distance of 0.8 from the middle is off the screen in all 24 directions: at 45
            // degrees it is 0.57 each way, which puts the hut at 1.07, and at 0 degrees it is at
            // 1.3.
            game.See(hut, new Vector2(0.5f) + (way * 0.8f));
            var sign = game.World.Scenes.FindAll<Pin>().Single(pin => pin.Config?.PinProvider?.Entity == hut).Object;
            Assert.True(IsWhole(game, sign), $"Seen at {turn} degrees, its marker lies below {Top(game, sign)}.");
        }
    }

    [Theory]
    [InlineData(960, 540)]
    [InlineData(1024, 768)]
    [InlineData(1920, 1080)]
    public void Panels_and_menus_are_whole_and_leave_their_object_free_wherever_it_is_tapped(int width, int height)
    {
        using var game = Start(width, height);
        var (hut, bush) = (game.Thing(Hut), game.Thing("berrybush"));
        game.Tap(game.Villagers[0]);
        game.Tap(bush);
        // The villager chosen before was sent to the bush by the second tap; the panel is only
        // worth testing once that work has a time of completion.
        game.Until("the panel has something to tell", () => bush.GetModule<IWorkingPlace>()!.WorkingPlaceData?.CompletionTime != null);
        var opened = 0;
        foreach (var entity in new[] { hut, bush })
        {
            // Five columns and five rows make 25 places for each object.
            for (var x = 0.08f; x < 1; x += 0.21f)
            {
                for (var y = 0.1f; y < 0.95f; y += 0.2f)
                {
                    game.See(entity, new Vector2(x, y));
                    if (!game.CanTap(entity))
                        continue;
                    game.Tap(entity);
                    game.Wait(0.5f);
                    // Menus and information panels have different types, so both are looked for.
                    // None gives null, and more than one makes `SingleOrDefault` throw.
                    var panel = game.World.Scenes.FindAll<ContextMenuBase>().Cast<Component>().Concat(game.World.Scenes.FindAll<IngameInfo>()).SingleOrDefault()?.Object;
                    // Somebody stood before it.
                    if (panel is null)
                        continue;
                    opened++;
                    Assert.True(IsWhole(game, panel), $"{(entity == hut ? Hut : "bush")} at {x} {y}: its panel {panel.Name} at {panel.Rect!.WorldArea} lies below {Top(game, panel)}.");
                    // The panel may lie close to its object but not over the object's middle.
                    Assert.False(panel.Rect!.ContainsScreen(PixelOf(game, entity)), $"{(entity == hut ? Hut : "bush")} at {x} {y}: its panel hides it.");
                    // Menus are closed by a message and information panels by their manager; both
                    // are done because either may be open. One left over would be measured at the
                    // next place or make the search throw.
                    game.Get<IMessageBus>().Publish(new HideContextMenuMessage(this, null));
                    IngameInfoManager.Instance!.HideAll();
                    game.Step(2);
                }
            }
        }
        // Of 50 places more than 20 must have opened something, or the loop could pass with hardly
        // a check.
        Assert.True(opened > 20);
    }

    [Fact]
    public void What_waits_for_a_tap_is_seen_whole_wherever_its_place_is_and_never_in_a_pile()
    {
        using var game = PlayedGame.Start(park => park.Level(8).NoQuests().Put(Hut));
        var hut = game.Thing(Hut);
        hut.GetModule<PinModule>()!.ShowPin(new PinConfig("finish_baby", PinBaseType.Info, float.PositiveInfinity));
        game.Wait(2);
        for (var x = 0.04f; x < 0.97f; x += 0.08f)
        {
            // Its hut is already below the edge; there its tick would lie behind the round buttons.
            foreach (var y in new[] { -0.04f, 0, 0.08f, 0.9f })
            {
                // The twelve columns end at 0.92, and the lowest row puts the hut just below the
                // screen, where its tick still has to be whole.
                game.See(hut, new Vector2(x, y));
                var sign = game.World.Scenes.FindAll<Pin>().Single(pin => pin.Config?.PinProvider?.Entity == hut).Object;
                Assert.True(IsWhole(game, sign), $"At {x} {y} its tick lies below {Top(game, sign)}.");
            }
        }

        // These markers show only for what is off the screen, so giving one to many things at once
        // crowds them along the edges.
        foreach (var thing in game.Entities.Where(thing => thing.HasModule<ParkObjectDataProvider>()))
            thing.GetModule<PinModule>()?.ShowPin(new PinConfig("finish_construction", PinBaseType.Bubble, float.PositiveInfinity) { ShowOffSceen = true, ShowOnScreen = false });
        game.See(hut, new Vector2(0.1f, 0.5f));
        game.Wait(1);
        // Only markers at full opacity count; hidden or half faded ones may share a place.
        var seen = game.World.Scenes.FindAll<Pin>().Where(pin => pin.PinType == "finish_construction" && pin.Object.Parent!.Get<CanvasGroup>()!.Alpha == 1).Select(pin => pin.Object.Rect!.WorldArea).ToList();
        // The origin is in the middle, so half the width is the right edge, and markers that begin
        // beyond it are dropped.
        seen.RemoveAll(area => area.X > game.World.System<Interface>().Size.X / 2);
        Assert.True(seen.Count > 3);
        // Each marker is shrunk by half a unit before it is compared, so neighbours that merely
        // touch don't count as a pile.
        Assert.DoesNotContain(seen, area => seen.Exists(other => other != area && !other.Grown(-0.5f).Cut(area).IsEmpty));
    }

    [Theory]
    [InlineData("dodo")]
    [InlineData("building_workbench")]
    public void What_can_be_tapped_stands_still_while_somebody_walks_about_below_it(string place)
    {
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Food(40).Goods("product_stone", 10).Research("research_domestication").Building("building_workbench").Put("dodo"));
        // The dodo's menu needs a chosen villager, while the workbench needs a plan that has been
        // started and a worker sent to it before its panel is opened again.
        if (place == "dodo")
        {
            game.Tap(game.Villagers[0]);
            game.Tap(place);
            game.UntilShown<EmployeeChooseJobMenu>();
        }
        else
        {
            game.Plan(place, "recipe_biface");
            game.Tap("ProductionIngameInfo/StartButton");
            AssignmentTests.Send(game, 0, place);
            game.Wait(0.5f);
            game.Tap(place);
            game.UntilShown<ProductionIngameInfo>();
        }
        game.Wait(1);
        // Only one of the two is open, and `MoveToGameObject` is the base they share, so the rest
        // of the test needn't tell them apart.
        var panel = (MoveToGameObject?)game.World.Scenes.Find<EmployeeChooseJobMenu>() ?? game.World.Scenes.Find<ProductionIngameInfo>()!;
        var start = panel.Object.Rect!.AnchoredPosition;
        // This watches for 15 seconds. Each place is compared with the first one and not with the
        // last, so a slow drift adds up and fails too.
        for (var i = 0; i < 150; i++)
        {
            game.Wait(0.1f);
            Assert.True(Vector2.Distance(start, panel.Object.Rect.AnchoredPosition) < 1, $"After {i / 10f} seconds it has gone from {start} to {panel.Object.Rect.AnchoredPosition}.");
        }
        // At the workbench the villager must have got to work, or nobody would have been walking
        // about below the panel.
        Assert.True(place == "dodo" || game.Villagers[0].IsWorking);
    }

    [Theory]
    [InlineData("plot_field_small")]
    [InlineData("dodo")]
    [InlineData("berrybush")]
    public void Seeds_jobs_and_shifts_can_be_chosen_wherever_their_place_is_tapped(string place)
    {
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Food(40).Unlock("feature_working_options").Research("research_domestication")
            .Field("plot_field_small").Pen("pen_enclosure_round_small").Put("dodo"));
        var entity = game.Thing(place);
        var opened = 0;
        for (var x = 0.08f; x < 1; x += 0.21f)
        {
            for (var y = 0.1f; y < 0.95f; y += 0.2f)
            {
                // The field is tapped with nobody chosen. The other places need a villager, who is
                // tapped again only if the round before has left him unselected.
                if (place != "plot_field_small" && !game.Villagers[0].Selected)
                    game.Tap(game.Villagers[0]);
                game.See(entity, new Vector2(x, y));
                if (!game.CanTap(entity))
                    continue;
                game.Tap(entity);
                game.Wait(0.5f);
                // The pattern fits exactly one open menu; with none, or with several, this place
                // is passed over and not counted.
                if (game.World.Scenes.FindAll<ContextMenuBase>() is not [{ Object: var menu }])
                    continue;
                opened++;
                // Each button is tested by itself, since a menu could pass at its corners and
                // middle while one of its buttons is covered. Inactive ones aren't shown and are
                // left out.
                foreach (var button in menu.AllBelow<Button>().Where(button => button.Object.ActiveInHierarchy))
                    Assert.True(IsWhole(game, button.Object), $"{place} at {x} {y}: {menu.Name}/{button.Object.Name} at {button.Object.Rect!.WorldArea} lies below {Top(game, button.Object)}.");
                game.Get<IMessageBus>().Publish(new HideContextMenuMessage(this, null));
                game.Step(2);
            }
        }
        // There are 25 places to try, and more than 8 must have opened a menu.
        Assert.True(opened > 8, $"{opened} menus were opened.");
    }

    [Theory]
    [InlineData(Hut)]
    [InlineData("construction_weaver")]
    public void What_shows_only_its_rim_at_the_edge_opens_its_menu_on_the_screen(string place)
    {
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Put(place));
        var (thing, canvas) = (game.Thing(place), game.World.System<Interface>());
        var x = 0f;
        // Each round measures where the right side of the thing is drawn and shifts it so that 16
        // units stay on the screen. Drawn to 136 on a canvas 1200 wide, it has to go left by 120,
        // so `x` falls by 0.1. Later rounds take up what the first leaves over.
        for (var i = 0; i < 3; i++)
        {
            game.See(thing, new Vector2(x, 0.5f));
            x -= (PanelRoom.FindArea(thing.Picture(), canvas.Size).Right - 16) / canvas.Size.X;
        }
        // The column 5 units from the left edge is searched from one end to the other, and its
        // points are turned into pixels because the picker works with those.
        var rim = Enumerable.Range(0, (int)canvas.Size.Y).Select(y => new Vector2(5, y) * canvas.Scale);
        // The thing has to be the first one picked there; if no pixel in the column gives it,
        // `First` throws.
        game.Tap(rim.First(pixel => ParkInputComponent.Instance!.Picker.EntitiesAt(pixel).FirstOrDefault() == thing));
        game.Wait(0.5f);
        Assert.True(IsWhole(game, game.World.Scenes.FindAll<MoveToGameObject>().Single(shown => shown is ContextMenuBase or IngameInfo).Object));
    }

    [Fact]
    public void The_wide_panel_of_a_site_in_a_lower_corner_is_seen_whole()
    {
        const string Site = "construction_great_hall";
        using var game = PlayedGame.Start(park => park.Level(12).NoQuests().Put(Site));
        var opened = 0;
        // The first place is just off the screen, so the site may not be tappable there and is
        // then passed over.
        foreach (var x in new[] { -0.04f, 0.02f, 0.08f, 0.92f, 0.98f })
        {
            game.See(game.Thing(Site), new Vector2(x, 0.04f));
            if (!game.CanTap(game.Thing(Site)))
                continue;
            game.Tap(Site);
            game.Wait(0.5f);
            opened++;
            var panel = game.World.Scenes.Find<ConstructionIngameInfo>()!.Object;
            Assert.True(IsWhole(game, panel), $"At {x} it lies below {Top(game, panel)}.");
            // The tail's middle is turned into a share of the screen's width: at -300 on a canvas
            // 1000 wide it points at 0.2. It may be up to a tenth of the width away from its site.
            var tail = 0.5f + (panel.Find("tail")!.Rect!.WorldArea.Center.X / game.World.System<Interface>().Size.X);
            Assert.True(MathF.Abs(tail - x) < 0.1f, $"At {x} its tail points at {tail}.");
            IngameInfoManager.Instance!.HideAll();
            game.Step(2);
        }
        Assert.True(opened > 0);
    }

    [Theory]
    [InlineData(Hut, false)]
    [InlineData("dodo", true)]
    public void A_menu_closes_when_its_object_leaves_the_park(string place, bool isForSomebody)
    {
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Research("research_domestication").Put(Hut).Put("dodo"));
        // The dodo's menu opens only for a chosen villager, the hut's without one.
        if (isForSomebody)
            game.Tap(game.Villagers[0]);
        game.Tap(place);
        game.UntilShown<ContextMenuBase>();
        // The object is taken out of the park directly, with no message to close the menu, so the
        // menu has to go by itself.
        game.Parks.Own.EntityManager.RemoveEntity(game.Thing(place));
        game.Wait(0.5f);
        Assert.Empty(game.World.Scenes.FindAll<ContextMenuBase>());
    }

    [Fact]
    public void A_panel_changes_its_place_once_while_the_view_trembles_and_its_buttons_are_never_covered()
    {
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Remove("building_campfire").Put("construction_canoe").Goods("product_hardwood", 20).Goods("product_rope", 20));
        var site = game.Thing("construction_canoe");
        game.Tap(site);
        var panel = game.UntilShown<ConstructionIngameInfo>().Object;
        var hand = ParkInputComponent.Instance!;
        foreach (var x in new[] { 0.2f, 0.5f, 0.8f })
        {
            game.See(site, new Vector2(x, 0.6f));
            // The tail sits on the panel's lower edge here, so the panel starts out above its
            // site.
            Assert.Equal(0, Side().Y);
            // Small steps bring the view just past the point where the panel changes sides. The
            // limit of 200 keeps a panel that never does so from looping forever.
            for (var i = 0; i < 200 && Side().Y == 0; i++)
                Move(0.04f);
            var (side, changes) = (Side(), 0);
            for (var i = 0; i < 40; i++)
            {
                // Each move is twice as long as the steps before, so the view goes back over the
                // point of change and across it again. A panel that decided afresh each frame
                // would flip with every move; this one has to stay.
                Move(i % 2 == 0 ? -0.08f : 0.08f);
                changes += Side() == side ? 0 : 1;
                side = Side();
            }
            Assert.True(changes == 0, $"At {x} the panel changes its place {changes} times.");
            game.Wait(0.5f);
            var button = panel.Find("CancelButton")!;
            Assert.True(IsWhole(game, button), $"At {x} its button lies below {Top(game, button)}.");
        }

        // The tail's anchor tells which side of the panel it sits on, and so where the panel lies;
        // 0 in Y is the lower edge.
        Vector2 Side() => panel.Find("tail")!.Rect!.AnchorMin;

        void Move(float down)
        {
            hand.MainCameraParentTransformLocalPosition += new Vector3(0, 0, -down);
            game.Step();
        }
    }

    [Fact]
    public void A_panel_is_seen_whole_for_as_long_as_its_object_is_and_then_not_at_all()
    {
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Put("construction_weaver"));
        var (site, screen) = (game.Thing("construction_weaver"), game.World.System<Interface>().Size);
        game.Tap(site);
        var panel = game.UntilShown<ConstructionIngameInfo>();
        var all = new Area(0, 0, screen.X, screen.Y);
        // The site crosses the whole screen once sideways and once upwards, beginning and ending
        // beyond its edges.
        for (var i = -0.14f; i < 1.15f; i += 0.03f)
        {
            foreach (var place in new[] { new Vector2(i, 0.45f), new Vector2(0.4f, i) })
            {
                game.See(site, place);
                // Both areas are measured from the lower left corner, as `all` is, so they can be
                // cut without converting.
                var (seen, subject) = (panel.Cover.Cut(all), PanelRoom.FindArea(site.Picture(), screen).Cut(all));
                // If the part on the screen is as large as the whole panel, nothing is cut off. A
                // panel entirely off the screen is allowed here and judged by the next check.
                Assert.True(seen.IsEmpty || Vector2.Distance(seen.Size, panel.Cover.Size) < 1, $"With its site at {place} the panel is cut off: {panel.Cover}.");
                // The panel may be gone only when less than 30 units of the site's width or height
                // is left to see.
                Assert.True(!seen.IsEmpty || subject.Width < 30 || subject.Height < 30, $"With its site at {place} the panel has gone, and {subject} of the site is seen.");
            }
        }
    }

    [Theory]
    [InlineData(-0.2f, 0.5f)]
    [InlineData(1.2f, 0.5f)]
    [InlineData(0.5f, -0.3f)]
    [InlineData(0.5f, 1.4f)]
    public void A_hut_s_panel_leaves_the_screen_with_it_and_comes_back(float x, float y)
    {
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Put(Hut));
        var (hut, screen) = (game.Thing(Hut), game.World.System<Interface>().Size);
        game.Tap(hut);
        // The same object is measured in both places, so the panel has to move out and back and
        // not be replaced by a new one.
        var panel = game.UntilShown<LivingPlaceContextMenu>().Object;
        game.See(hut, new Vector2(x, y));
        // `WorldArea` has its origin in the middle, so the screen begins at minus half its size.
        Assert.True(panel.Rect!.WorldArea.Cut(new Area(-screen.X / 2, -screen.Y / 2, screen.X, screen.Y)).IsEmpty, $"With its hut at {x} {y} it lies at {panel.Rect.WorldArea}.");
        game.See(hut, new Vector2(0.5f));
        Assert.True(IsWhole(game, panel));
    }

    [Theory]
    [InlineData(0.05f, 0.5f)]
    [InlineData(0.05f, 0.15f)]
    [InlineData(0.45f, 0.8f)]
    [InlineData(0.95f, 0.5f)]
    public void A_panel_still_points_at_its_site_when_there_is_less_in_it(float x, float y)
    {
        const string Site = "construction_grass_hut";
        using var game = PlayedGame.Start(park => park.Level(12).NoQuests().Remove("berrybush").Goods("product_wood", 30).Goods("product_grass", 40).Put(Site, x: 85, y: 108));
        game.See(game.Thing(Site), new Vector2(x, y));
        game.Tap(Site);
        game.Wait(0.5f);
        var panel = game.UntilShown<ConstructionIngameInfo>();
        // Both are noted before the work is started, because that is what makes the panel
        // narrower.
        var (width, tip) = (panel.Object.Rect!.Width, Tip());
        game.Tap("StartButton");
        game.Wait(1);
        // The panel must have lost more than 100 units of width, or the check of its tail would
        // prove nothing.
        Assert.True(panel.Object.Rect.Width < width - 100);
        // It may have to make room for the pin that asks for somebody.
        Assert.True(Vector2.Distance(tip, Tip()) < 30, $"Its tail went from {tip} to {Tip()}.");
        // With the site grown by 30 on each side, the two must meet, so the gap between them stays
        // below that.
        Assert.False(panel.Subject.Grown(30).Cut(panel.Cover).IsEmpty, $"It lies far from its site, at {panel.Cover}.");

        Vector2 Tip() => panel.Object.Find("tail")!.Rect!.WorldArea.Center;
    }

    [Fact]
    public void Words_stand_by_what_they_are_about_and_beside_the_buttons()
    {
        using var game = PlayedGame.Start(park => park.Level(12).NoQuests());
        var (camera, screen) = (ParkInputComponent.Instance!.MainCamera, game.World.System<Interface>().Size);
        for (var i = 0; i < 40; i++)
        {
            // Eight columns and five rows: 13 is column 5 of row 1, which gives (0.70, 0.28).
            var place = new Vector2(0.03f + (i % 8 * 0.134f), 0.08f + (i / 8 * 0.2f));
            // The words are placed by cell, so the point on the screen is followed down to the
            // ground first. The message then takes Z with its sign turned, as rows run along
            // negative Z.
            var ground = camera.ViewportPointToRay(place).OnLevel()!.Value;
            game.Get<IMessageBus>().Publish(new ShowScrollingMessageMessage(
                this, "Too tough for fingers. Send a villager!", Color.White, Cell.GetCell((int)ground.X, (int)-ground.Z, 0), Vector2.Zero, null));
            game.Wait(0.3f);
            var text = game.World.Scenes.Find<ScrollingTextBehavior>()!;
            // The letters' own size is used and not the label's rectangle, which may be larger
            // than the text. Adding half the screen moves the origin to the lower left.
            var (letters, middle) = (text.Get<Label>()!.NaturalSize!.Value, text.Object.Rect!.WorldArea.Center + (screen / 2));
            var area = new Area(middle.X - (letters.X / 2), middle.Y - (letters.Y / 2), letters.X, letters.Y);
            Assert.True(HudRoom.IsFree(area, HudRoom.Covered), $"At {place} the display covers it.");
            // Clamping gives the nearest point of the text, so a place inside it is 0 away. From
            // (100, 100) to a text that spans 130 to 300 across and 90 to 120 up, it is 30.
            var away = Vector2.Distance(place * screen, Vector2.Clamp(place * screen, new Vector2(area.X, area.Y), new Vector2(area.Right, area.Top)));
            Assert.True(away < 120, $"At {place} it stands {away} away.");
            // The text is removed so that the next round finds its own and not this one.
            text.Object.Destroy();
            game.Step();
        }
    }

    [Fact]
    public void The_light_of_a_spell_moves_no_panel()
    {
        const string Bench = "building_workbench";
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().Goods("product_wood", 20).Goods("product_stone", 20).Building(Bench));
        game.Plan(Bench, "recipe_stone_axe");
        // Near the upper edge the panel has to give way to the counters.
        game.See(game.Thing(Bench), new Vector2(0.5f, 0.88f));
        game.Wait(1);
        var panel = game.World.Scenes.FindAll<IngameInfo>().Single();
        // Taken after a second's wait, when the panel has settled; the comparison below is exact
        // and allows no movement at all.
        var cover = panel.Cover;
        game.Tap("spell");
        game.Wait(1);
        Assert.Equal(cover, panel.Cover);
    }

    [Fact]
    public void Panels_of_neighbours_lie_side_by_side()
    {
        const string Bench = "building_workbench";
        const string Hunters = "building_hunters_hut";
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().Goods("product_wood", 20).Goods("product_stone", 20)
            .Couple(babyIn: 50000).Building(Hunters, x: 95, y: 107).Building(Bench, x: 89, y: 107));
        // The couple brings a popup, which has to be closed before the workshops can be planned.
        game.UntilPopup();
        game.ClosePopups();
        game.Plan(Hunters, "recipe_spear");
        game.Wait(1);
        game.Plan(Bench, "recipe_stone_axe");
        game.Wait(1);
        var panels = game.World.Scenes.FindAll<IngameInfo>();
        // One panel belongs to the couple's hut and one to each workshop.
        Assert.Equal(3, panels.Count);
        foreach (var part in panels.SelectMany(panel => panel.Object.AllBelow<Button>()).Where(button => button.Object.ActiveInHierarchy))
            Assert.True(IsWhole(game, part.Object), $"{part.Object.Name} lies below {Top(game, part.Object)}.");
        foreach (var panel in panels)
            Assert.DoesNotContain(panels, other => other != panel && !other.Object.Rect!.WorldArea.Cut(panel.Object.Rect!.WorldArea).IsEmpty);
    }

    [Fact]
    public void A_panel_leaves_the_neighbour_free_that_has_one_of_its_own()
    {
        const string Kitchen = "building_kitchen";
        const string Tannery = "building_tannery";
        using var game = PlayedGame.Start(park => park.Level(5).NoQuests().Building(Kitchen, x: 89, y: 107).Building(Tannery, x: 94, y: 107));
        game.Plan(Kitchen, "recipe_berry_mash");
        game.Wait(1);
        game.Plan(Tannery, "recipe_leather");
        game.Wait(1);
        var screen = game.World.System<Interface>().Size;
        var panels = game.World.Scenes.FindAll<IngameInfo>();
        Assert.Equal(2, panels.Count);
        // A panel may overlap the edge of its neighbour's building, but the middle of that
        // building has to stay free.
        foreach (var panel in panels)
            Assert.DoesNotContain(panels, other => other != panel && panel.Cover.Contains(PanelRoom.FindArea(other.Entity.Picture(), screen).Center));
    }

    [Fact]
    public void A_panel_that_gives_way_to_the_fire_stays_with_its_site()
    {
        using var game = PlayedGame.Start(park => park.Level(6).NoQuests().Put("construction_weaver", x: 99, y: 108));
        var site = game.Thing("construction_weaver");
        for (var i = 0; i < 12; i++)
        {
            // Four columns and three rows, from 0.5 to 0.68 across and from 0.25 to 0.45 up.
            var place = new Vector2(0.5f + (i % 4 * 0.06f), 0.25f + (i / 4 * 0.1f));
            game.See(site, place);
            game.Tap(site);
            game.Wait(0.5f);
            var panel = game.World.Scenes.FindAll<ConstructionIngameInfo>().Single();
            // Growing the panel by 45 must make it reach the site, so it may give way by less than
            // that.
            Assert.False(panel.Cover.Grown(45).Cut(PanelRoom.FindArea(site.Picture(), game.World.System<Interface>().Size)).IsEmpty, $"At {place} it lies far from its site, at {panel.Cover}.");
            IngameInfoManager.Instance!.HideAll();
            game.Step(2);
        }
    }

    [Fact]
    public void Babies_panels_stay_with_their_huts_while_a_villager_s_card_is_open()
    {
        using var game = PlayedGame.Start(park => park.Level(7).NoQuests().Couple(babyIn: 50000).Couple(babyIn: 50000).Couple(babyIn: 50000));
        game.UntilPopup();
        game.ClosePopups();
        var (hut, screen) = (game.Thing(Hut), game.World.System<Interface>().Size);
        game.Tap(game.Villagers[0]);
        for (var i = 0; i < 20; i++)
        {
            var place = new Vector2(0.1f + (i % 5 * 0.2f), 0.2f + (i / 5 * 0.17f));
            game.See(hut, place);
            // A panel wholly off the screen isn't judged. Each of the others is measured against
            // its own hut, and not against the one the view was set by.
            foreach (var panel in game.World.Scenes.FindAll<LivingPlaceIngameInfo>().Where(panel => !panel.Cover.Cut(new Area(0, 0, screen.X, screen.Y)).IsEmpty))
                Assert.False(panel.Cover.Grown(PanelRoom.FarGap).Cut(PanelRoom.FindArea(panel.Entity.Picture(), screen)).IsEmpty, $"With the first hut at {place}, one lies far from its own at {PanelRoom.FindArea(panel.Entity.Picture(), screen)}: {panel.Cover}.");
        }
    }

    [Fact]
    public void A_workshop_s_panel_leaves_the_fire_free_where_its_worker_sits()
    {
        const string Bench = "building_workbench";
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().Goods("product_wood", 20).Goods("product_stone", 20).Building("building_kitchen").Building(Bench));
        game.Plan(Bench, "recipe_stone_axe");
        game.Wait(1);
        var fire = PanelRoom.FindArea(game.Thing("building_campfire").Picture(), game.World.System<Interface>().Size);
        // Here the two areas may not overlap at all, and the fire counts with its whole picture.
        Assert.True(game.World.Scenes.FindAll<IngameInfo>().Single().Cover.Cut(fire).IsEmpty);
    }

    [Fact]
    public void A_panel_never_points_at_the_fire_that_stands_behind_its_workshop()
    {
        const string Bench = "building_workbench";
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().Goods("product_wood", 20).Goods("product_stone", 20));
        var fire = game.Thing("building_campfire").Spatial.Cell;
        // The workbench is placed by the fire's cell, which is known only once a game runs, so it
        // is added while the player is away.
        game.ComeBack(meanwhile: park => park.Building(Bench, x: fire.X, y: fire.Y + 5));
        game.Plan(Bench, "recipe_stone_axe");
        game.Wait(1);
        var flames = PanelRoom.FindArea(game.Thing("building_campfire").Picture(), game.World.System<Interface>().Size);
        var panel = game.World.Scenes.FindAll<IngameInfo>().Single().Cover;
        // The panel passes if it ends below the fire or lies wholly to one side of it. With flames
        // from 400 to 460 across that begin at 300, a panel from 350 to 600 passes only if its top
        // is at 300 or lower.
        Assert.True(panel.Top <= flames.Y || panel.Right <= flames.X || panel.X >= flames.Right, $"The panel at {panel} stands above the fire at {flames}.");
    }

    private static PlayedGame Start(int width, int height) => PlayedGame.Start(new PlaySettings { Width = width, Height = height, Park = park => park.Level(7).NoQuests().Put(Hut) });

    /// <summary>
    /// Goes from a share of the screen to canvas units and then to pixels: 0.5 on a canvas 1200
    /// wide at a scale of 0.8 is pixel 480.
    /// </summary>
    private static Vector2 PixelOf(PlayedGame game, GameEntity entity)
    {
        var seen = ParkInputComponent.Instance!.MainCamera.WorldToViewport(entity.Spatial.OccupiedCells.MiddleAt(0.5f));
        return new Vector2(seen.X, seen.Y) * game.World.System<Interface>().Size * game.World.System<Interface>().Scale;
    }

    private static bool IsWhole(PlayedGame game, SceneObject shown) => Top(game, shown) is null;

    /// <summary>What lies on one of its corners or its middle; "the edge" if that is off the screen.</summary>
    private static string? Top(PlayedGame game, SceneObject shown)
    {
        // The area is drawn in by 6 units on each side, so the outermost rim may be covered or cut
        // off without failing.
        var (canvas, area) = (game.World.System<Interface>(), shown.Rect!.WorldArea.Grown(-6));
        foreach (var (x, y) in new[] { (0f, 0f), (1f, 0f), (0f, 1f), (1f, 1f), (0.5f, 0.5f) })
        {
            // The screen's bounds are in pixels, so the point is converted before it is compared
            // with them.
            var pixel = canvas.ToScreen(new Vector2(area.X + (area.Width * x), area.Y + (area.Height * y)));
            if (!new Area(0, 0, canvas.Size.X * canvas.Scale, canvas.Size.Y * canvas.Scale).Contains(pixel))
                return "the edge";
            // Only the uppermost hit counts, and parts of the shown object are accepted. A point
            // where nothing is hit passes as well.
            if (canvas.HitsAt(pixel) is [{ Object: var top }, ..] && !top.IsWithin(shown))
                return top.Name;
        }
        return null;
    }
}
