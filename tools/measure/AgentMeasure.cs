/*
 * Measures how long the search for a way takes and what walking villagers and animals add to a
 * frame. Run starts a game whose park Settle has filled, and Measure first times the searches,
 * then frames with everybody walking, then frames after all of them have been removed. The
 * difference between the last two is the share of the agents, so this order must stay.
 */
using System.Diagnostics;
using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Park;
using static Tuppets.Park.PathNetwork.PathGroups;

namespace Tuppets.Tools;

/// <summary>What a frame costs while a large tribe and its animals are all on their feet, and how long a way takes to find.</summary>
public sealed class AgentMeasure : IMeasure
{
    private const int Villagers = 100;
    private const int Animals = 20;
    private const int Huts = 40;
    private const int Frames = 400;
    private const int Searches = 500;

    private static readonly string[] _kinds = ["goat", "dodo", "boar", "deer", "rabbit", "turkey"];

    public string Name => "agents";

    public IEnumerable<Measured> Run()
    {
        using var game = PlayedGame.Start(Settle);
        // The list is filled here, while the game still runs. If the lazy sequence were returned
        // itself, its work would begin only after the game had been disposed.
        return [.. Measure()];
    }

    private static void Settle(PreparedPark park)
    {
        park.NoQuests();
        // Counting from 3 adds 97 villagers. Measure insists on 100, so the prepared park has to
        // bring the other three.
        for (var i = 3; i < Villagers; i++)
            park.AddVillager(isMale: i % 3 == 0, phase: 1 + (i % 4));
        // Ten columns 3 apart and two rows 24 apart: number 13 is a dodo at 83, 114.
        for (var i = 0; i < Animals; i++)
            park.Put(_kinds[i % _kinds.Length], 74 + (i % 10 * 3), 90 + (i / 10 * 24));
        // Eight huts in a row, 5 apart, and five rows, 6 apart: from 72, 88 to 107, 112.
        for (var i = 0; i < Huts; i++)
            park.Put("building_grass_hut", 72 + (i % 8 * 5), 88 + (i / 8 * 6));
    }

    private static IEnumerable<Measured> Measure()
    {
        var park = ServiceLocator.Get<IInstanceManager>().Own;
        yield return new Measured($"the longest of {Searches} searches for a way", LongestSearch(park.PathNetwork), "ms", 5);

        // Arrays, because the loop further down removes the entities from the manager while it
        // goes through them.
        var villagers = park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.EMPLOYEES).ToArray();
        var animals = park.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.ANIMALS).ToArray();
        if (villagers.Length < Villagers || animals.Length < Animals)
            throw new InvalidOperationException($"Only {villagers.Length} villagers and {animals.Length} animals live in the park.");
        var walking = 0;
        var busy = UsualFrame(() => walking += KeepWalking(park.PathNetwork, villagers));
        if (walking < Frames * Villagers / 2)
            throw new InvalidOperationException($"Only {walking / Frames} villagers walk at a time.");
        foreach (var entity in villagers.Concat(animals))
        {
            entity.GetModule<AgentModule>()?.CancelCurrentJob();
            park.EntityManager.RemoveEntity(entity);
        }
        // The second run steps the same park without its agents. What remains after the
        // subtraction also holds the work of KeepWalking, which is timed with the frame.
        yield return new Measured($"{Villagers} walking villagers and {Animals} animals, in a frame", busy - UsualFrame(() => { }), "ms", 3);
    }

    /// <summary>
    /// The slowest of 500 pairs of cells, where each pair counts with its quickest of four runs: 3,
    /// 9, 2 and 4 ms count as 2. Every tenth pair has the fixed goal, which makes 50 of them.
    /// </summary>
    private static double LongestSearch(PathNetwork paths)
    {
        var longest = 0.0;
        for (var i = 0; i < Searches; i++)
        {
            // Some goals can't be reached: then the search goes to its limit.
            var (from, to) = (paths.GetRandomFreeCell(UnassignedDudes)!, i % 10 == 0 ? Cell.GetCell(1, 1, 0) : paths.GetRandomFreeCell(UnassignedDudes)!);
            // The quickest of a few: the others tell more about what else the machine does.
            longest = Math.Max(longest, Enumerable.Range(0, 4).Min(_ => Time(() => paths.FindPath(from, to, UnassignedDudes))));
        }
        return longest;
    }

    private static double Time(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <returns>How many are on their way.</returns>
    private static int KeepWalking(PathNetwork paths, GameEntity[] villagers)
    {
        // Called before each step. It counts those who follow a path and really walk, and sends
        // off those who have no path and no job waiting; these count in a later frame at the
        // earliest.
        var count = 0;
        foreach (var villager in villagers)
        {
            var agent = villager.GetModule<AgentModule>()!;
            if (agent.CurrentJobIsOfType<FollowPathJob>())
            {
                count += agent.Controller?.GetMotionState() == MotionState.Walk ? 1 : 0;
                continue;
            }
            if (agent.BehaviorJobs.Count == 0)
            {
                agent.GetBehaviour<EmployeeBehaviour>()!.MoveTo(villager.Spatial.Cell, paths.GetRandomFreeCell(UnassignedDudes, villager.Spatial.Cell, 15)!, UnassignedDudes, null, null);
                agent.CancelCurrentJob();
            }
        }
        return count;
    }

    /// <summary>
    /// Runs 600 frames and times the last 400, with the given action inside the clock. The result
    /// is entry 100 of the sorted times, the lower quarter, so that single slow frames don't move
    /// it.
    /// </summary>
    private static double UsualFrame(Action before)
    {
        var times = new double[Frames];
        for (var i = -200; i < Frames; i++)
        {
            // Clears away what the 200 frames of warming up have left, before the first clock
            // starts.
            if (i == 0)
                GC.Collect();
            var time = Time(() =>
            {
                before();
                World.Current.Step(1 / 30f);
            });
            if (i >= 0)
                times[i] = time;
        }
        Array.Sort(times);
        return times[Frames / 4];
    }
}
