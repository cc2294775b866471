using System.Numerics;
using Engine;

namespace Tuppets.View;

/// <summary>Lets its object grow or shrink from one size to another.</summary>
public class ScaleToEffect : Component
{
    public float StartScale;

    public float TargetScale = 1;

    /// <summary>Called once, when the size is reached.</summary>
    public Action? TweenComplete;

    public void Run(float time, Ease easing)
    {
        Tweens.Cancel(Object);
        Object.LocalScale = new Vector3(StartScale);
        Object.ScaleTo(new Vector3(TargetScale), time, easing).Then(() =>
        {
            var complete = TweenComplete;
            TweenComplete = null;
            complete?.Invoke();
        });
    }
}
