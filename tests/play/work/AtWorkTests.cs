/*
 * Checks what can be seen of villagers at work: the figure's position and direction, the clip it
 * plays, the tools it holds and the spots it uses. The first two tests set villagers to work and
 * wait until the scene shows it, then end the work and check that the tools are gone. The last one
 * uses the attachments of a villager directly, without a job. Conditions are polled with Until, as
 * figures need time to walk and to change their animation.
 */
using System.Numerics;
using Engine;
using Hollbek.Animations;
using Tuppets.Agents;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

/// <summary>What the player sees of a worker.</summary>
public sealed class AtWorkTests
{
    private static IActorController FigureOf(EmployeeDataProvider villager) => villager.Owner.GetModule<AgentModule>()!.Controller!;

    /// <summary>
    /// Null means that the figure plays no clip at the moment, so it can be polled before the work
    /// begins.
    /// </summary>
    private static string? ClipOf(EmployeeDataProvider villager) => FigureOf(villager).GetAutoAnimationController().CurrentPlaybackItem?.Config.Name;

    /// <summary>
    /// Collects the visible tools of the whole scene and not of one villager, so an empty result
    /// means that nobody holds anything except the drumstick, which is left out.
    /// </summary>
    private static string[] Tools(PlayedGame game) =>
        [.. game.World.Scenes.FindAll<AttachmentTarget>().Where(tool => tool.Object.ActiveInHierarchy && tool.Name != "figure_drumstick").Select(tool => tool.Name)];

    [Fact]
    public void A_worker_faces_its_tree_with_its_own_axe_also_after_a_restart_and_puts_it_away()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Put("birchtree").Villager(0, tools: ["product_marble_axe"]));
        AssignmentTests.Send(game, 0, "birchtree");
        // Reads the villager and the tree from the game at each call, because it runs once before
        // the restart and once after it.
        void AssertChopping()
        {
            game.Until("it chops", () => ClipOf(game.Villagers[0]) == "axe", 30);
            game.Wait(0.5f);
            // The middle of the tree's cells is given in cells. Row y lies at -y in the world, and
            // the height is dropped so that only the distance on the ground counts.
            game.Thing("birchtree").Spatial.OccupiedCells.CalcBarycenter(out var x, out var y);
            var figure = FigureOf(game.Villagers[0]);
            var toTree = (new Vector3(x, 0, -y) - figure.GetPosition()) with { Y = 0 };
            Assert.InRange(toTree.Length(), 0.6f, 1.5f);
            // The dot product of two unit vectors is 1 when the figure looks straight at the tree.
            // From 0.98 on it is off by at most about 11 degrees, and the bit above 1 allows for
            // rounding.
            Assert.InRange(Vector3.Dot(Vector3.Normalize(toTree), figure.GetForwardDir()), 0.98f, 1.01f);
            Assert.Equal(["product_marble_axe"], Tools(game));
            game.Until("chips fly", () => game.World.Scenes.FindAll<Particles>().Any(bits => bits.Name == "bits"), 5);
        }

        AssertChopping();
        game.ComeBack();
        AssertChopping();
        new UnassignEmployeeCommand(game.Villagers[0].CurrentAssignment!, game.Villagers[0]).Execute();
        game.Until("the axe is gone", () => Tools(game).Length == 0, 2);
        game.AssertBothSidesAgree();
    }

    [Theory]
    [InlineData("building_kitchen", "production_slot", 1)]
    [InlineData("building_cult_place", "upgrade_building", 3)]
    public void Workers_go_from_spot_to_spot_and_leave_with_empty_hands(string building, string work, int workers)
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Building("building_kitchen", stage: 1));
        var job = new StandInJob(game, building, (WorkingPlaceType)work);
        var crew = game.Villagers[..workers];
        // Assigns the crew directly, without taps, and ends whatever each agent was doing.
        foreach (var villager in crew)
        {
            villager.Assign(job.Assignment);
            villager.Owner.GetModule<AgentModule>()!.CancelCurrentJob();
        }
        AnimationSpotComponent[] Taken() => [.. game.World.Scenes.FindAll<AnimationSpotComponent>().Where(spot => spot.Occupied && spot.Place == job.Owner.GetModule<WorkingPlacePathModule>())];
        // The number is checked first, since All would also be true for no spots. Each figure must
        // then be within 0.1 of its spot on the ground and play the activity of that spot.
        bool AllAtWork() => Taken().Length == workers && Taken().All(spot => spot.Tuppet!.GetModule<AgentModule>()!.Controller is var figure
            && Vector3.Distance(figure!.GetPosition() with { Y = 0 }, spot.Position with { Y = 0 }) < 0.1f && figure.GetAutoAnimationController().CurrentActivity == spot.Activity);

        game.Until("all are at their spots", AllAtWork, 30);
        var first = Taken();
        // One spot that was not taken before is enough to show that a worker has changed places.
        game.Until("somebody has moved on", () => Taken().Except(first).Any(), 21);
        // The scaffold comes with a new picture of the building.
        job.Owner.Renderer.State = "upgrading";
        game.Step(2);
        game.Until("all are at their spots again", AllAtWork, 30);
        game.Wait(1);
        // Not each activity needs a tool, but there may be no more tools than workers.
        Assert.InRange(Tools(game).Length, 0, workers);

        job.ReleaseWorkers();
        // Leaving means standing on a cell outside the building, and only then must the spots and
        // hands be empty.
        game.Until("all are outside", () => crew.All(villager => !job.Owner.Spatial.Occupies(villager.Owner.Spatial.Cell)), 10);
        game.Wait(1);
        Assert.Equal((0, 0), (Taken().Length, Tools(game).Length));
    }

    [Fact]
    public void What_is_held_is_held_once_and_a_bow_shoots_only_at_something()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var hands = game.Villagers[0].Owner.GetModule<AttachmentModule>()!;
        // An unknown thing, an unknown grip, an empty grip and a repeated item must together leave
        // just one spear in the scene.
        hands.Attach("no_such_thing", null);
        hands.Attach("product_spear", "nose");
        hands.Attach("product_spear", "");
        hands.Attach("product_spear", "grip_r");
        Assert.Equal(["product_spear"], Tools(game));
        Assert.True(hands.Detach("product_spear", false)!.ActiveInHierarchy);
        // Nothing is left to take off after the one spear, so the repeated calls did not pile up
        // hidden copies.
        Assert.Null(hands.DetachLastAttachement());

        hands.Attach("product_bow_bone", "grip_l");
        var bow = hands.Attachment!.Get<WeaponHelper>()!;
        // Without a target the shot does nothing and the arrow stays on the bow.
        bow.Shoot();
        Assert.True(bow.Projectile!.ActiveSelf);
        bow.Target = new SceneObject("prey") { Position = new Vector3(100, 1, -100) };
        bow.Shoot();
        game.Wait(0.3f);
        // Exactly one figure may have reached the prey, within 0.01 of its position.
        var arrow = Assert.Single(game.World.Scenes.FindAll<Figure>(), figure => Vector3.Distance(figure.Object.Position, bow.Target.Position) < 0.01f);
        game.Wait(5);
        Assert.Equal((null, false), (arrow.Alive(), bow.Projectile.ActiveSelf));
    }
}
