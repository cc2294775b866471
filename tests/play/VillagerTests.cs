/*
 * Watches the first villagers of a park without quests as they gather at the fire, walk off,
 * return and answer to being selected. The game starts in a field initializer, before the
 * constructor collects the villagers' entities from it. The tests give orders straight to a
 * villager's behaviour instead of tapping, cancel the current job so that the order takes effect,
 * and then measure the figure while the game runs on.
 */
using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Tests.Play;

/// <summary>The first villagers in the player's park, as they live there.</summary>
public sealed class VillagerTests : IDisposable
{
    private readonly PlayedGame _game = PlayedGame.Start(park => park.NoQuests());
    private readonly List<GameEntity> _villagers;

    public VillagerTests() => _villagers = [.. _game.Villagers.Select(villager => villager.Owner)];

    [Fact]
    public void They_meet_at_the_fire_walk_round_walls_and_come_back()
    {
        _game.Until("all are at the fire", () => _villagers.TrueForAll(IsAtFire));
        var villager = _villagers[0];
        var (figure, paths) = (FigureOf(villager)!, ServiceLocator.Get<IInstanceManager>().Own.PathNetwork);
        var goal = paths.GetNextFreeCell(Cell.GetCell(82, 96, 0), PathNetwork.PathGroups.UnassignedDudes);
        var (hasArrived, longest, deepest) = (false, 0f, 0f);
        // The walk must be accepted before the current job is cancelled. Otherwise the villager
        // would be free to choose something else to do.
        Assert.True(villager.GetModule<AgentModule>()!.GetBehaviour<EmployeeBehaviour>()!
            .MoveTo(villager.Spatial.Cell, goal, PathNetwork.PathGroups.UnassignedDudes, () => hasArrived = true, null));
        villager.GetModule<AgentModule>()!.CancelCurrentJob();
        var hasLeft = false;
        var last = figure.GetPosition();
        // The condition also does the measuring: each time it is asked, it compares the figure's
        // place with the one before.
        _game.Until("the villager has arrived", () =>
        {
            var place = figure.GetPosition();
            longest = MathF.Max(longest, Vector3.Distance(last, place));
            last = place;
            // The place at the fire may itself count as blocked, so depth is measured only from
            // the first free ground onwards.
            hasLeft |= IsFree(place);
            if (hasLeft)
                deepest = MathF.Max(deepest, DepthInWall(place));
            return hasArrived;
        });
        Assert.Equal(goal, villager.Spatial.Cell);
        // The upper limit rules out a jump, the lower one a figure that was never seen moving.
        Assert.InRange(longest, 0.02f, 0.2f);
        Assert.InRange(deepest, 0, 0.3f);
        _game.Until("the villager is back", () => IsAtFire(villager));

        // Rows of cells run against the Z axis: a place at X 82.4 and Z -96.3 lies in cell 82, 96.
        bool IsFree(Vector3 place) => paths.IsCellFree(Cell.GetCell((int)MathF.Floor(place.X), (int)MathF.Floor(-place.Z), 0), PathNetwork.PathGroups.AllDudes);

        // A corner may be brushed, no more.
        float DepthInWall(Vector3 place)
        {
            if (IsFree(place))
                return 0;
            // Takes the distance to the nearest edge of the blocked cell. At 0.8 and 0.4 within
            // the cell that is 0.2, and 0.5 in its middle is the most there can be.
            var (x, z) = (place.X - MathF.Floor(place.X), place.Z - MathF.Floor(place.Z));
            return MathF.Min(MathF.Min(x, 1 - x), MathF.Min(z, 1 - z));
        }
    }

    [Fact]
    public void Whoever_is_selected_stands_up_and_looks_at_the_player()
    {
        _game.Until("all are at the fire", () => _villagers.TrueForAll(IsAtFire));
        var villager = _villagers[^1];
        var agent = villager.GetModule<AgentModule>()!;
        // Selected is set first, so that the villager who looks for a new job after the cancelling
        // finds that he has to wait for the player.
        agent.GetBehaviour<EmployeeBehaviour>()!.Selected = true;
        agent.CancelCurrentJob();
        var camera = _game.World.System<Cameras>().Main!.Object.Position;
        _game.Until("the villager looks at the player", () => agent.CurrentJobIsOfType<WaitForPlayerInputJob>() && Looks(FigureOf(villager)!, camera), 6);
    }

    public void Dispose() => _game.Dispose();

    private static HumanActorController? FigureOf(GameEntity villager) => villager.GetModule<AgentModule>()!.Controller as HumanActorController;

    private static bool IsAtFire(GameEntity villager) => FigureOf(villager)!.GetAutoAnimationController().CurrentActivity is "sitting" or "talking";

    private static bool Looks(HumanActorController figure, Vector3 target)
    {
        // Without the flattening, a camera high above would spoil the angle even for a figure
        // turned straight towards it.
        var way = (target - figure.GetPosition()) with { Y = 0 };
        return Vector3.Dot(Vector3.Normalize(way), figure.GetForwardDir()) > 0.99f;
    }
}
