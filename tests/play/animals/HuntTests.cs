/*
 * Plays hunting and looting through from the order to the animal's return, including taps that
 * could mean something else, hunters who are called off and a full basket. Each test prepares a
 * park with the animals, tools and stocks it needs, gives orders by taps, by commands or through
 * the helpers in Keeping, and runs the game until the result shows. The same order means hunting
 * while the animal lives and looting once it lies dead. Many tests end by comparing client and
 * server, since a hunt changes state on both sides.
 */
using System.Numerics;
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Items;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

public sealed class HuntTests
{
    [Fact]
    public void New_land_has_a_rabbit_that_is_hunted_and_looted_and_comes_back()
    {
        // The first villager has the spear and hunts, the second has no tool and does the looting.
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().Goods("product_wood", 25).Goods("product_stone", 25).Energy(40).Food(40)
            .Villager(0, phase: 3, home: "building_grass_hut", tools: ["product_spear"]).Villager(1, phase: 3));
        game.Tap("spell");
        game.Tap(game.Entities.First(entity => entity.GetModule<Park.ExtensionBuildingDataProvider>()?.Data.extension_id == "Level02"));
        // Restarting in the middle shows that the begun clearing of the land is kept. The entity
        // is looked up again afterwards instead of being carried over.
        game.Restart();
        game.Tap(game.Entities.First(entity => entity.GetModule<Park.ExtensionBuildingDataProvider>()?.Data.extension_id == "Level02"));
        game.Tap("FinishButton");
        game.Until("the rabbits are there", () => game.Things("rabbit").Length == 3);
        game.Wait(3);
        game.ClosePopups();
        // There are three rabbits, so the id shows that the lookup after a restart still yields
        // the one being hunted.
        var id = game.Animal("rabbit").Id;

        game.SendToAnimal(0, "rabbit");
        game.Restart();
        Assert.Equal(id, game.Animal("rabbit").Id);
        game.Until("it is hit", () => !game.Animal("rabbit").Alive);
        // The hit ends the hunter's job and leaves wear on the spear. Looting is a job of its own
        // for whoever is sent next.
        Assert.Equal((false, 7), (game.Villagers[0].IsWorking, game.Villagers[0].Slot(0).Equipment!.Durability));
        game.Restart();

        game.SendToAnimal(1, "rabbit");
        // Four minutes away are enough for the looting to end, and the pin then hands over the
        // goods.
        game.Restart(minutes: 4);
        game.TapPinOver("rabbit", "icon_finish");
        Assert.Equal((2, 1, 1), (game.Stock("product_meat"), game.Stock("product_hide"), game.Stock("product_fur")));
        Assert.Null(game.Thing("rabbit").Picture());
        // Still gone after 30 minutes and back after 32 more, so the return must fall between 30
        // and 62 minutes after the looting.
        game.Restart(minutes: 30);
        Assert.Null(game.Thing("rabbit").Picture());

        game.Skip(TimeSpan.FromMinutes(32));
        Assert.True(game.Animal("rabbit").Alive);
        game.Tap("rabbit");
        game.UntilShown<WildAnimalIngameInfo>();
        game.Back();
        game.SendToAnimal(0, "rabbit");
        // The worn spear serves for a second hunt, and the dead animal then asks for somebody to
        // loot it.
        game.Until("it asks for a worker again", () => game.PinOver("rabbit", "missing_worker_icon") != null);
        game.AssertBothSidesAgree();
    }

    /// <summary>
    /// The spear is its own missile, while slingshot and bow send off something with another name.
    /// </summary>
    [Theory]
    [InlineData("product_spear", "dodo", "product_spear")]
    [InlineData("product_slingshot", "rabbit", "pebble")]
    [InlineData("product_bow_bone", "aurochs", "arrow")]
    public void What_is_thrown_reaches_the_animal_and_nothing_slides(string weapon, string kind, string missile)
    {
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().Food(40).Put(kind).Villager(0, phase: 3, tools: [weapon]));
        var animal = game.Thing(kind);
        game.SendToAnimal(0, kind);
        var (last, nearest) = (animal.SeenAt(), float.MaxValue);
        // The second counter stays at 0 while the animal lives and then counts frames, so the loop
        // watches for 150 frames after the hit.
        for (var (frame, down) = (0, 0); down < 150; frame++, down += game.Animal(kind).Alive ? 0 : 1)
        {
            game.Step();
            Assert.True(frame < 900, "The hunt has no end.");
            // The walking limit still holds in the frame of the hit and the one after it. From
            // then on the body must lie still.
            Assert.True(Vector3.Distance(last, animal.SeenAt()) < (down > 1 ? 0.001f : 0.12f), $"It slides {down} frames after the hit.");
            last = animal.SeenAt();
            // Keeps the smallest distance over the whole flight, since a missile may be gone again
            // by the time the loop ends.
            foreach (var flying in game.World.Scenes.FindAll<Figure>().Where(figure => figure.Object.Name.StartsWith(missile, StringComparison.Ordinal)))
                nearest = MathF.Min(nearest, Vector3.Distance(flying.Object.Position, animal.Body()!.Position));
        }
        // Distances run between the origins of the two objects. The spear is allowed 1.2, pebble
        // and arrow 0.3.
        Assert.InRange(nearest, 0, missile == weapon ? 1.2f : 0.3f);
        Assert.DoesNotContain(game.World.Scenes.FindAll<AssetIdentifier>(), held => held.Object.Name == weapon);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_tap_just_beside_an_animal_sends_the_hunter_to_it()
    {
        // Other animals and material suppliers are removed so that nothing else near the rabbit
        // can catch the tap.
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().Food(40).Remove("animals").Remove("material_suppliers").Put("rabbit").Villager(0, phase: 3, tools: ["product_spear"]));
        var rabbit = game.Thing("rabbit");
        game.LookAt(rabbit.Spatial.Cell.X, rabbit.Spatial.Cell.Y);
        game.Tap(game.Villagers[0]);
        // Read just before the tap, because the rabbit roams and the view has been moved.
        var place = game.World.System<Cameras>().Main!.WorldToScreen(rabbit.Body()!.Position);
        game.Tap(new Vector2(place.X + 22, place.Y));
        game.Until("he has the job", () => game.Villagers[0].IsWorking, 30);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_hunter_means_the_animal_unless_the_tap_is_nearer_to_the_middle_of_a_tree()
    {
        // Tree and rabbit stand in neighbouring cells, so that on the screen the tree reaches
        // close to the rabbit.
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().Food(40).Remove("animals").Remove("material_suppliers").Put("firtree", 100, 112).Put("rabbit", 100, 113)
            .Villager(0, phase: 3, tools: ["product_spear"]).Villager(1, phase: 3, tools: ["product_spear"]));
        var (rabbit, tree) = (game.Thing("rabbit"), game.Thing("firtree"));
        game.LookAt(rabbit.Spatial.Cell.X, rabbit.Spatial.Cell.Y);
        var camera = game.World.System<Cameras>().Main!;
        Vector2 Seen(Vector3 place) => new(camera.WorldToScreen(place).X, camera.WorldToScreen(place).Y);
        // The middle of the tree is the centre of the bounds of all its drawn parts together.
        var crown = Seen(tree.Picture()!.AllBelow<Drawable>().Aggregate(Bounds.Empty, (all, part) => all.With(part.Bounds)).Center);
        // The pixels worked out below are tapped later, so the rabbit must not walk on in the
        // meantime.
        rabbit.Halt();
        var hare = Seen(rabbit.Body()!.Position);
        // Goes from 10 to 29 pixels away from the rabbit towards the crown and takes the first
        // pixel where the tree lies foremost. If there is none, First throws and the test fails.
        var onTree = Enumerable.Range(10, 20).Select(steps => hare + (Vector2.Normalize(crown - hare) * steps))
            .First(pixel => game.World.System<Pointers>().Picker.Pick(pixel)[0].Object.GetAbove<GameEntityComponent>()?.GameEntity == tree);

        game.Tap(game.Villagers[0]);
        game.Tap(crown);
        Assert.True(tree.GetModule<IWorkingPlace>()!.IsWorkerWalking);
        game.Tap(game.Villagers[1]);
        // This pixel belongs to the tree, yet it is close to the rabbit, so the hunter must go for
        // the rabbit.
        game.Tap(onTree);
        Assert.True(game.Villagers[1].WalkingToAssignment);
        Assert.True(rabbit.GetModule<HuntingTarget>()!.IsWorkerWalking);

        // Nobody else is wanted there now, and he hears it.
        game.Tap(game.Villagers[0]);
        // Listening has to start before the tap. Exactly one message may come.
        var texts = game.Listen<ShowScrollingMessageMessage>();
        game.Tap(rabbit);
        Assert.Equal(Loca.Get("work_in_progress_scrolling_message"), Assert.Single(texts).State.Text);
    }

    [Fact]
    public void While_something_is_placed_a_tap_beside_an_animal_is_for_the_ground()
    {
        const string Hut = "building_grass_hut";
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().Remove("animals").Remove("material_suppliers").Put(Hut).Put("rabbit", 101, 112));
        var (hut, rabbit) = (game.Thing(Hut), game.Thing("rabbit"));
        // The hut is taken up for placing, and from here on a tap on the ground moves it.
        game.Hold(hut);
        game.LookAt(rabbit.Spatial.Cell.X, rabbit.Spatial.Cell.Y);
        var place = game.World.System<Cameras>().Main!.WorldToScreen(rabbit.Body()!.Position);
        game.Tap(new Vector2(place.X + 22, place.Y));
        // The distance is squared, so 9 means three cells: 2 and 2 aside gives 8 and passes, 3 and
        // 1 gives 10 and fails.
        Assert.InRange(hut.Spatial.Cell.DistanceSqr(rabbit.Spatial.Cell), 0, 9);
    }

    [Fact]
    public void A_hunter_who_is_called_off_or_has_no_weapon_leaves_the_animal_alive()
    {
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().Food(40).Put("dodo")
            .Villager(0, phase: 3, home: "building_grass_hut", tools: ["product_spear"]).Villager(1, phase: 3, tools: ["product_feed_grain"]));
        game.SendToAnimal(0, "dodo");
        game.Until("he aims", () => game.Animal("dodo").IsAimedAt);
        // An animal that a hunter aims at has no room for a tamer either.
        Assert.Equal(HasJobResultType.TooManyWorkers, game.Thing("dodo").GetModule<TameModule>()!.HasJob([]));
        // Lets the aiming go on for a moment, so that the hunter is called off in the middle of
        // it. The longer wait afterwards would show a hit that still came.
        game.Wait(0.8f);
        new UnassignEmployeeCommand(game.Villagers[0].CurrentAssignment!, game.Villagers[0]).Execute();
        game.Wait(5);
        Assert.Equal((true, false), (game.Animal("dodo").Alive, game.Animal("dodo").IsBusy));
        game.AssertBothSidesAgree();

        // The command is given directly, so no tap decides beforehand whether a villager with
        // nothing but grain may hunt. Cancelling his current job makes him turn to the order.
        new AssignEmployeeCommand(game.Thing("dodo").GetModule<HuntingTarget>()!.GetAssignment()!, game.Villagers[1]).Execute();
        game.Villagers[1].Owner.GetModule<Agents.AgentModule>()!.CancelCurrentJob();
        game.Until("he gives up", () => !game.Villagers[1].IsWorking, 20);
        Assert.True(game.Animal("dodo").Alive);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void An_animal_that_leaves_nothing_comes_back_and_one_that_lies_there_does_not()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Put("rabbit").Put("dodo"));
        // Without loot there is nothing to wait for: the rabbit vanishes at once and its return
        // begins to run. The dodo keeps its loot and lies there until somebody takes it, even
        // after three hours.
        game.Animal("rabbit").Template.LootInfo = null;
        game.Thing("rabbit").GetModule<HuntingTarget>()!.Kill();
        game.Thing("dodo").GetModule<HuntingTarget>()!.Kill();
        Assert.Null(game.Thing("rabbit").Picture());
        game.Skip(TimeSpan.FromHours(3));
        Assert.Equal((true, false), (game.Animal("rabbit").Alive, game.Animal("dodo").Alive));
    }

    [Fact]
    public void Looting_is_given_up_bought_and_waits_for_room_in_the_basket()
    {
        // The rabbit is dead from the start, so the hunt is left out. The basket has room for two,
        // which is too little for the loot collected below.
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests().Food(40).Crystals(20).Villager(0, phase: 3).Unlock("feature_working_options").FreeSpace(2)
            .Put("rabbit", change: rabbit => (rabbit["alive"], rabbit["loot"]) = (false, new JArray("product_meat", "product_hide"))));
        game.SendToAnimal(0, "rabbit");
        game.Wait(3);
        game.Tap("rabbit");
        game.CallBack();
        // Calling the villager back frees both him and the animal, so the same looting can be
        // ordered again.
        Assert.Equal((false, AnimalJob.None), (game.Villagers[0].IsWorking, game.Animal("rabbit").Data.CurrentJob));
        game.AssertBothSidesAgree();

        // The second button chooses another working option, whose factor raises the yield checked
        // at the end.
        game.SendToAnimal(0, "rabbit", choice: 1);
        game.Wait(3);
        game.BuyRestAt("rabbit");
        game.TapPinOver("rabbit", "icon_finish");
        // The work is paid for and done, but the full basket refuses the goods. They must still be
        // waiting after the restart, when there is room.
        Assert.Equal(Loca.Get("warehouse_full_popup_title"), game.UntilPopup()!.Title);
        game.ClosePopups();
        game.AssertBothSidesAgree();

        game.ComeBack(meanwhile: park => park.FreeSpace(50));
        game.ClosePopups();
        game.TapPinOver("rabbit", "icon_finish");
        // The plain yield of 2 is multiplied by the option's factor and rounded up, so a part of a
        // piece counts as a whole one.
        Assert.Equal((int)MathF.Ceiling(2 * WorkingOption.GetFactor(2)), game.Stock("product_meat"));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void An_animal_tells_what_it_takes_is_marked_for_who_has_it_and_is_safe_from_lightning()
    {
        using var game = PlayedGame.Start(park => park.Level(6).NoQuests().Energy(20).Put("dodo").Put("bear").Villager(0, phase: 3, tools: ["product_spear"]));
        game.Tap("dodo");
        var panel = game.UntilShown<WildAnimalIngameInfo>();
        Assert.Equal(["product_meat 3", "product_feather 2"], Rows(panel.ResultListConfig.Object));
        // The button turns the panel from hunting to taming: other results, and feed as the thing
        // needed.
        game.Tap("BtnChangeView");
        Assert.Equal(["product_egg 2"], Rows(panel.ResultListConfig.Object));
        Assert.Equal(["product_feed_grain 1"], Rows(panel.EquipmentListConfig.Object));
        // The icon stands for the food an animal can be tamed with; the bear has none.
        Assert.Equal(("Products/icon_product_feed_grain", null), (game.Animal("dodo").GetFoodIcon(), game.Animal("bear").GetFoodIcon()));
        game.Back();

        game.Tap(game.Villagers[0]);
        // The villager's spear will do for the dodo but not for the bear, so one animal is marked
        // and the other is not.
        Assert.Equal((1, 0), (Marks("dodo"), Marks("bear")));
        game.Back();
        // The mark is not taken off at once, so two frames pass before it is counted again.
        game.Step(2);
        Assert.Equal(0, Marks("dodo"));

        var texts = game.Listen<ShowScrollingMessageMessage>();
        // With the spell chosen, a tap on the animal brings a refusal in words instead of a
        // strike.
        game.Tap("spell");
        game.Tap("dodo");
        Assert.Equal(Loca.Get("may_not_hunt_animal_with_energy"), Assert.Single(texts).State.Text);

        // A mark is a particle effect below the animal's model, so counting these effects counts
        // the marks.
        int Marks(string id) => game.Thing(id).Picture()!.AllBelow<Particles>().Count;
        static IEnumerable<string> Rows(SceneObject list) => list.AllBelow<ProductQuantity>().Select(tile => $"{tile.ProductCount!.Product.Id.Value} {tile.ProductCount.Count}");
    }
}
