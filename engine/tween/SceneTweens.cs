using System.Numerics;

namespace Engine;

/// <summary>The usual tweens of scene objects.</summary>
public static class SceneTweens
{
    private const int Shakes = 3;

    /// <summary>Moves it to a place in the world.</summary>
    public static Tween MoveTo(this SceneObject moved, Vector3 place, float seconds, Ease ease = Ease.Default) => Tweens.Start(moved, seconds, ease, () =>
    {
        var start = moved.Position;
        return share => moved.Position = Mix(start, place, share);
    });

    /// <summary>Moves it from where it is through the places in the world on a smooth curve, at an even pace.</summary>
    public static Tween MoveAlong(this SceneObject moved, IReadOnlyList<Vector3> places, float seconds, Ease ease = Ease.Default) => Tweens.Start(moved, seconds, ease, () =>
    {
        var path = new SmoothPath([moved.Position, .. places]);
        return share => moved.Position = path.At(share);
    });

    /// <summary>Moves an interface object sideways against its anchor; it may be moved up or down at the same time.</summary>
    public static Tween SlideXTo(this SceneObject moved, float x, float seconds, Ease ease = Ease.Default) => Tweens.Start(moved, seconds, ease, () =>
    {
        var start = Anchored(moved).X;
        return share => SetAnchored(moved, Anchored(moved) with { X = start + ((x - start) * share) });
    });

    public static Tween SlideYTo(this SceneObject moved, float y, float seconds, Ease ease = Ease.Default) => Tweens.Start(moved, seconds, ease, () =>
    {
        var start = Anchored(moved).Y;
        return share => SetAnchored(moved, Anchored(moved) with { Y = start + ((y - start) * share) });
    });

    public static Tween ScaleTo(this SceneObject scaled, Vector3 scale, float seconds, Ease ease = Ease.Default) => Tweens.Start(scaled, seconds, ease, () =>
    {
        var start = scaled.LocalScale;
        return share => scaled.LocalScale = Mix(start, scale, share);
    });

    /// <summary>A push that grows it by that amount and springs back.</summary>
    public static Tween PunchScale(this SceneObject punched, Vector3 amount, float seconds) => Tweens.Start(punched, seconds, Ease.Linear, () =>
    {
        var start = punched.LocalScale;
        return share => punched.LocalScale = start + (amount * Spring(share));
    }, true);

    /// <summary>Trembles about its axes by so many degrees at most and comes to rest as it was.</summary>
    public static Tween ShakeTurn(this SceneObject shaken, Vector3 degrees, float seconds) => Tweens.Start(shaken, seconds, Ease.Linear, () =>
    {
        var start = shaken.LocalRotation;
        return share =>
        {
            var turn = degrees * Tremble(share);
            shaken.LocalRotation = share >= 1 ? start : start * Angles.FromEuler(turn.X, turn.Y, turn.Z);
        };
    }, true);

    /// <summary>A group fades with all that is below it, anything else alone.</summary>
    internal static void SetAlpha(SceneObject faded, float alpha)
    {
        alpha = Math.Clamp(alpha, 0, 1);
        if (faded.Get<CanvasGroup>() is { } group)
        {
            group.Alpha = alpha;
            return;
        }
        foreach (var graphic in faded.GetAll<Graphic>())
            graphic.Alpha = alpha;
        foreach (var mesh in faded.GetAll<MeshDrawable>())
            mesh.Tint = mesh.Tint.WithAlpha(alpha);
    }

    // Lerp of the library lets go of values beyond the end, which springing eases need.
    private static Vector3 Mix(Vector3 from, Vector3 to, float share) => from + ((to - from) * share);

    private static Vector2 Anchored(SceneObject moved) => moved.Rect?.AnchoredPosition ?? new Vector2(moved.LocalPosition.X, moved.LocalPosition.Y);

    private static void SetAnchored(SceneObject moved, Vector2 place)
    {
        if (moved.Rect is { } rect)
            rect.AnchoredPosition = place;
        else
            moved.LocalPosition = new Vector3(place, moved.LocalPosition.Z);
    }

    private static float Spring(float share) => share >= 1 ? 0 : MathF.Sin(share * Shakes * MathF.Tau) * MathF.Pow(1 - share, 2) * 1.2f;

    private static float Tremble(float share) => share >= 1 ? 0 : MathF.Sin(share * Shakes * MathF.Tau) * (1 - share);
}
