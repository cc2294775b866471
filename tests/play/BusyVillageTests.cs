/*
 * Keeps a village of 20 busy and checks that its people neither freeze nor leap nor hold two
 * places. The first test lets Disturb interrupt random villagers while it watches where they are
 * drawn, then leaves them alone until IsAtRest holds for all and looks at the places round the
 * fire. The second fills the resting places, calls one villager away and waits for his return.
 * Places are read from the figure's bones, so a leap on the screen is noticed even if the entity's
 * cell is right.
 */
using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Tests.Play;

/// <summary>Many villagers who are sent about, called back, dressed anew and interrupted without a pause.</summary>
public sealed class BusyVillageTests
{
    private const int Villagers = 20;

    [Fact]
    public void Nobody_freezes_jumps_or_keeps_a_place_that_he_has_left()
    {
        using var game = PlayedGame.Start(prepared =>
        {
            // Adds 17 villagers to the three that the count takes as given. Disturb's victim is
            // picked by an index below 20, so fewer would break the test.
            for (var i = 3; i < Villagers; i++)
                prepared.NoQuests().AddVillager();
        });
        var park = game.Parks.Own;
        var villagers = park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.EMPLOYEES).ToArray();
        game.Until("they can be seen", () => villagers.All(villager => FigureOf(villager) != null));
        // Some of them are put to their places at first.
        game.Step(10);
        // The fixed seed gives the same row of choices in each run.
        var random = new Random(9);
        var last = villagers.ToDictionary(villager => villager, PlaceOf);
        for (var frame = 0; frame < 1800; frame++)
        {
            // The disturbing ends after 1500 frames, but the watch for jumps goes on for 300 more,
            // so the last interruptions are covered too.
            if (frame < 1500)
                Disturb(villagers[random.Next(Villagers)], random.Next(8), park, random);
            game.Step();
            foreach (var villager in villagers)
            {
                var place = PlaceOf(villager);
                Assert.True(Vector3.Distance(place, last[villager]) < 0.25f, $"jumped from {last[villager]} to {place} in frame {frame}");
                last[villager] = place;
            }
        }
        // IsAtRest also helps a villager to settle. All stops at the first one who is still busy,
        // so those after him get their turn in later frames.
        for (var frame = 0; frame < 2700 && !villagers.All(IsAtRest); frame++)
            game.Step();
        Assert.All(villagers, villager => Assert.True(IsAtRest(villager), Describe(villager)));
        var fire = park.EntityManager.GetEntities().Select(entity => entity.GetModule<GatheringPlaceModule>()).First(place => place != null)!;
        game.Until("every place is taken", () => !fire.HasPlace(), 30);
        // As many different villagers as places means that nobody is noted at two of them.
        Assert.Equal(fire.GetAnimationSpots().Count(), fire.GetAnimationSpots().Select(spot => spot.Tuppet).Distinct().Count());
    }

    [Fact]
    public void Who_finds_no_room_at_the_fire_rests_elsewhere_until_he_is_called()
    {
        using var game = PlayedGame.Start(prepared =>
        {
            // The table offers places beyond those at the fire, and all 20 are expected to find
            // one.
            prepared.NoQuests().Put("deco_feast_table");
            for (var i = 3; i < Villagers; i++)
                prepared.AddVillager();
        });
        bool Rests(GameEntity villager) => villager.GetModule<AgentModule>()!.CurrentJobIsOfType<GatheringJob>();
        var villagers = game.Villagers.Select(villager => villager.Owner).ToArray();
        game.Until("everybody has a place", () => villagers.All(Rests), 60);
        // Having the job is not enough: each villager must also be noted at a place, and nobody
        // else may be.
        var guests = game.Entities.Select(entity => entity.GetModule<GatheringPlaceModule>()).OfType<GatheringPlaceModule>()
            .SelectMany(place => place.GetAnimationSpots()).Select(spot => spot.Tuppet).OfType<GameEntity>().ToHashSet();
        Assert.Equal(villagers.ToHashSet(), guests);

        // The tap takes him out of his rest, and going back lets him return to a place.
        game.Tap(villagers[^1]);
        game.Until("he who is called looks up", () => !Rests(villagers[^1]), 5);
        game.Back();
        game.Until("he goes back", () => villagers.All(Rests), 60);
    }

    /// <summary>
    /// The caller draws a number from 0 to 7. Here 6 and 7 do nothing and 5 acts one time in four,
    /// so 11 of 32 calls on average leave the villager's job alone.
    /// </summary>
    private static void Disturb(GameEntity villager, int what, Instance park, Random random)
    {
        var agent = villager.GetModule<AgentModule>()!;
        switch (what)
        {
            case 0 or 1:
                var goal = park.PathNetwork.GetRandomFreeCell(PathNetwork.PathGroups.UnassignedDudes, villager.Spatial.Cell, 8)!;
                agent.GetBehaviour<EmployeeBehaviour>()!.MoveTo(villager.Spatial.Cell, goal, PathNetwork.PathGroups.UnassignedDudes, null, null);
                agent.CancelCurrentJob();
                break;
            case 2:
                agent.InterruptedCurrentJob(new SpecialAnimationJob("happy", false, World.Current.System<Cameras>().Main!));
                break;
            case 3:
                agent.InterruptedCurrentJob(new PriorityAnimationJob("happy", null, 0.25f));
                break;
            case 4:
                var behaviour = agent.GetBehaviour<EmployeeBehaviour>()!;
                behaviour.Selected = !behaviour.Selected;
                agent.CancelCurrentJob();
                break;
            case 5 when random.Next(4) == 0:
                ServiceLocator.Get<IMessageBus>().Publish(new EntityStateChangedMessage(villager, villager));
                break;
        }
        // A selected villager may stand waiting for the player, so one call in ten frees him to
        // move again.
        if (random.Next(10) == 0)
            agent.GetBehaviour<EmployeeBehaviour>()!.Selected = false;
    }

    /// <summary>
    /// Changes the villager as well as judging him: it clears the selection and cancels a wait for
    /// the player, which would otherwise never end here. At rest is who plays an animation on the
    /// spot, with neither a special animation nor a path as his current job.
    /// </summary>
    private static bool IsAtRest(GameEntity villager)
    {
        var agent = villager.GetModule<AgentModule>()!;
        agent.GetBehaviour<EmployeeBehaviour>()!.Selected = false;
        if (agent.CurrentJobIsOfType<WaitForPlayerInputJob>())
            agent.CancelCurrentJob();
        return FigureOf(villager)!.GetMotionState() == MotionState.PlayAnimation && !agent.CurrentJobIsOfType<SpecialAnimationJob>() && !agent.CurrentJobIsOfType<FollowPathJob>();
    }

    /// <summary>
    /// Built for each villager even when the check holds, because it is passed as an argument; it
    /// therefore has to cope with a figure that plays nothing.
    /// </summary>
    private static string Describe(GameEntity villager)
    {
        var (agent, figure) = (villager.GetModule<AgentModule>()!, FigureOf(villager)!);
        var graph = figure.GetAutoAnimationController();
        return $"{figure.GetMotionState()} at {figure.GetPosition()}, {figure.GetDistanceToTarget()} to go, "
            + $"\"{graph.CurrentActivity}\", {graph.CurrentPlaybackItem?.Config.Name} {graph.CurrentPlaybackItem?.State}, jobs: {agent.BehaviorJobs.Count}";
    }

    /// <summary>Where the villager is seen.</summary>
    private static Vector3 PlaceOf(GameEntity villager) => FigureOf(villager)!.Get<Figure>()!.BonePlace("root");

    /// <summary>
    /// Null as long as the agent has no human controller. PlaceOf and IsAtRest do not check for
    /// that, so a test has to wait for the figures first.
    /// </summary>
    private static HumanActorController? FigureOf(GameEntity villager) => villager.GetModule<AgentModule>()!.Controller as HumanActorController;
}
