/*
 * Steers an entity in a straight line, a step per Update, until it is close enough to the target.
 * FindPathToJob shares the place, the step and the tolerance for each point of its path.
 */
using System.Numerics;
using Tuppets.Core;

namespace Tuppets.Agents;

/// <summary>Moves straight to a point of the ground, for creatures without a figure that walks.</summary>
public class MoveToJob(Vector2 targetPosition) : BehaviourJob
{
    internal const float Reached = 0.1f;
    private const float Speed = 1.3f;

    private Vector2 _moveDirection;

    public override bool IsDone(GameEntity entity, IActorController? animator) =>
        DoneForced || Vector2.Distance(PlaceOf(entity), targetPosition) < Reached;

    public override void Update(GameEntity entity, IActorController? animator, float dtime)
    {
        _moveDirection = Vector2.Normalize(targetPosition - PlaceOf(entity));
        var (x, y) = (_moveDirection.X, _moveDirection.Y);
        // True when the way leads mainly along X, forwards or backwards: (1, 0) and (-1, 0) give
        // true, (0, 1) and (0, -1) give false.
        var isFlipped = MathF.Max(x, y) == MathF.Max(MathF.Abs(x), MathF.Abs(y)) ? x > y : x < y;
        if (isFlipped != entity.Spatial.Flipped)
            entity.Spatial.Flip();
        Move(entity, targetPosition, dtime);
    }

    /// <summary>
    /// The direction of the last Update, and zero before the first.
    /// </summary>
    public override Vector3 GetJobDirection() => new(_moveDirection, 0);

    internal static Vector2 PlaceOf(GameEntity entity) => new(entity.Spatial.X, entity.Spatial.Y);

    internal static void Move(GameEntity entity, Vector2 target, float dtime)
    {
        var way = target - PlaceOf(entity);
        // Normalizing a zero vector would give NaN and spoil the position.
        if (way != Vector2.Zero)
        {
            // The length depends on time alone: a dtime of 0.1 moves 0.13.
            var step = Vector2.Normalize(way) * (dtime * Speed);
            entity.Spatial.Move(step.X, step.Y, 0);
        }
    }
}
