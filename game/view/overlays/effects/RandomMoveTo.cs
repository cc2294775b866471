/*
 * Moves its object to a target, either directly or after a drop, then pops it, calls back and
 * destroys it. StartMove chooses the way; the drop leads on through Fly, and both ways end in
 * Arrive. The last drifts are shared by the instances on a thread, so that objects dropped one
 * after another spread out.
 */
using System.Numerics;
using Engine;

namespace Tuppets.View;

public delegate void OnMoveTargetReached();

/// <summary>Lets its object fly over the interface, pop at its target and vanish.</summary>
public class RandomMoveTo : Component
{
    /// <summary>A hop of one, in units of the interface.</summary>
    public const float OverlayUnit = Interface.Height / 10;

    private const int Remembered = 4;
    private const float DropDepth = -150;
    private const float Bend = 0.3f;

    private static readonly float[] _randomOffsets = [-200, -160, -120, -80, 80, 120, 160, 200];

    [ThreadStatic]
    private static Queue<float>? _lastRandomOffsets;

    private Vector3 _target;
    private bool _shake;
    private OnMoveTargetReached? _onTargetReached;

    /// <param name="useRandomXOffset">Drifts aside while it drops, never the way that one of the last did.</param>
    /// <param name="shake">Trembles when it has arrived.</param>
    public void StartMove(Vector3 target, bool useRandomXOffset, OnMoveTargetReached? onTargetReached, bool showDropAnimation, bool shake)
    {
        (_target, _shake, _onTargetReached) = (target, shake, onTargetReached);
        if (!showDropAnimation)
        {
            Object.MoveTo(target, 0.75f, Ease.InOutCubic).Then(Arrive);
            return;
        }
        var scale = Object.LocalScale;
        Object.LocalScale = new Vector3(0.5f, 0.5f, 1);
        // An empty tween serves as a pause: 0.3 s of growing plus 0.5 s of delay make 0.8 s, so
        // Fly starts when both slides are over.
        Object.ScaleTo(scale, 0.3f, Ease.Linear).Then(() => Tweens.Value(Object, 0, 1, 0, _ => { }).After(0.5f).Then(Fly));
        var at = Object.Rect?.AnchoredPosition ?? new Vector2(Object.LocalPosition.X, Object.LocalPosition.Y);
        Object.SlideXTo(at.X + (NextDrift(useRandomXOffset) * RuleUnits.ToInterface), 0.8f);
        Object.SlideYTo(at.Y + (DropDepth * RuleUnits.ToInterface), 0.8f, Ease.OutBounce);
    }

    internal float NextDrift(bool isRandom)
    {
        var last = _lastRandomOffsets ??= new Queue<float>();
        // At most four of the eight offsets are remembered, so at least four stay free and the
        // random index has a range to pick from. After -200, 80, 0 and 120, for example, five are
        // left.
        var free = _randomOffsets.Where(offset => !last.Contains(offset)).ToArray();
        var drift = isRandom ? free[World.Random.Next(free.Length)] : 0;
        last.Enqueue(drift);
        if (last.Count > Remembered)
            last.Dequeue();
        return drift;
    }

    private void Fly()
    {
        var middle = (Object.Position + _target) / 2;
        middle.X += ((World.Random.NextSingle() * 2) - 1) * Bend * OverlayUnit;
        Object.MoveAlong([middle, _target], 0.75f, Ease.InOutCubic).Then(Arrive);
    }

    private void Arrive()
    {
        if (_shake)
            Object.ShakeTurn(new Vector3(0, 0, 30), 0.2f);
        Object.ScaleTo(new Vector3(1.3f, 1.3f, 1), 0.2f, Ease.OutBounce);
        // The delay of 0.22 s lets the 0.2 s swelling end before the shrinking begins.
        Object.ScaleTo(new Vector3(0, 0, 1), 0.1f, Ease.InQuad).After(0.22f).Then(() =>
        {
            _onTargetReached?.Invoke();
            Object.Destroy();
        });
    }
}
