/*
 * Fills an empty queue with either a short random walk or, once a drawn delay has passed, an idle
 * animation. FillQueue keeps the clock and makes the choice; MakePath builds the walk cell by
 * cell, asking ChooseDirection for each step. While the figure is selected, nothing is queued and
 * the clock stays at 0.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Agents;

/// <summary>Walks about without a goal, and stands now and then.</summary>
public class StrollBehaviour(PathNetwork pathNetwork) : IAgentBehaviour
{
    private const int MIN_IDLE_DELAY = 10;
    private const int MAX_IDLE_DELAY = 20;
    private const int Steps = 4;

    // Steps on the grid.
    private static readonly (int X, int Y)[] Directions = [(1, 0), (0, 1), (-1, 0), (0, -1), (1, 1), (-1, -1), (-1, 1), (1, -1)];

    private float _passedTime;
    private float _nextIdle = DrawDelay();

    public bool Selected { get; set; }

    public void FillQueue(Queue<IBehaviourJob> AnimationJobs, GameEntity Owner, float dtime, IActorController? ctrl)
    {
        // Time also counts in calls that find the queue busy, so an idle can fall due during a
        // walk and is queued once the queue is empty.
        _passedTime += dtime;
        if (Selected)
        {
            _passedTime = 0;
            return;
        }
        if (AnimationJobs.Count > 0 || ctrl == null)
            return;
        if (_passedTime >= _nextIdle)
        {
            AnimationJobs.Enqueue(new SpecialAnimationJob("idleVar", true, Vector3.Zero));
            _passedTime = 0;
            _nextIdle = DrawDelay();
            return;
        }
        AnimationJobs.Enqueue(new FollowPathJob(MakePath(ctrl), null, null));
    }

    public void ResetTime() => _passedTime = 0;

    /// <summary>
    /// The upper bound is exclusive, so delays run from 10 to 19.
    /// </summary>
    private static int DrawDelay() => World.Current.Random.Next(MIN_IDLE_DELAY, MAX_IDLE_DELAY);

    private static int Dot((int X, int Y) a, (int X, int Y) b) => a.X * b.X + a.Y * b.Y;

    private Path MakePath(IActorController figure)
    {
        var position = figure.GetPosition();
        // Rows run against world Z: Z -2.3 lies in row 2, whose centre is at Z -2.5.
        var (x, y) = ((int)MathF.Floor(position.X), (int)MathF.Floor(-position.Z));
        var ahead = figure.GetForwardDir();
        var forward = (X: (int)MathF.Round(ahead.X), Y: -(int)MathF.Round(ahead.Z));
        var path = new Path();
        path.JoinBack(new Vector3(x + 0.5f, MathF.Floor(position.Y), -(y + 0.5f)));
        for (var i = 0; i < Steps; i++)
        {
            var next = ChooseDirection(x, y, forward);
            // Only the first step may lead back; later the path ends before such a step, so it
            // doesn't double back on itself.
            if (i > 0 && Dot(next, forward) < 0)
                break;
            (x, y) = (x + next.X, y + next.Y);
            path.JoinBack(new Vector3(x + 0.5f, MathF.Floor(position.Y), -(y + 0.5f)));
            forward = next;
        }
        return path;
    }

    /// <summary>By chance, but not back unless there is no other way.</summary>
    private (int X, int Y) ChooseDirection(int x, int y, (int X, int Y) forward)
    {
        var drawn = Directions[World.Current.Random.Next(Directions.Length - 1)];
        // Mirrors a backward draw to the front: facing (1, 0), a drawn (-1, 1) becomes (1, -1).
        if (Dot(drawn, forward) < 0)
            drawn = (-drawn.X, -drawn.Y);
        if (IsFree(drawn))
            return drawn;
        foreach (var direction in Directions)
        {
            if (Dot(direction, forward) >= 0 && IsFree(direction))
                return direction;
        }
        // Taken without a check whether the cell is clear, so there is a step even when everything
        // ahead is blocked.
        return (-forward.X, -forward.Y);

        bool IsFree((int X, int Y) step) => pathNetwork.IsCellClear(Cell.GetCell(x + step.X, y + step.Y, 0), PathNetwork.PathGroups.UnassignedDudes);
    }
}
