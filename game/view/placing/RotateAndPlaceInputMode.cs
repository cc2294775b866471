/*
 * Adds turning to a move: Rotate changes the angle and flips the ground with it, and cancelling
 * undoes both before the base class restores the cell.
 */
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>Moves something that can be turned as well. A quarter turn exchanges the sides of its ground.</summary>
public sealed class RotateAndPlaceInputMode(GameEntity entity, bool drag) : MoveEntityInputMode(entity, drag, false), IRotationInputMode
{
    private readonly float _initialRotation = entity.Spatial.Rotation;
    private readonly bool _initialFlipped = entity.Spatial.Flipped;

    public void Rotate(float degree)
    {
        // From 270, 90 more gives 0; from 0, -90 stays -90.
        TurnTo((Entity.Spatial.Rotation + degree) % 360);
        Flip();
    }

    protected override void CommitInternal()
    {
        Bus.Publish(new EntityRotatedMessage(this, Entity));
        base.CommitInternal();
    }

    protected override void CancelInternal()
    {
        if (IsGone)
            return;
        TurnTo(_initialRotation);
        // After two quarter turns the flip already matches and only the angle had to go back.
        if (Entity.Spatial.Flipped != _initialFlipped)
            Flip();
        base.CancelInternal();
    }

    private void TurnTo(float rotation)
    {
        Entity.Spatial.Rotation = rotation;
        Bus.Publish(new EntityRotatedMessage(this, Entity));
    }
}
