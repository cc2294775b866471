namespace Engine;

/// <summary>All tweens of a world, stepped once a frame. Those of one object run side by side until they are cancelled.</summary>
public sealed class Tweens : WorldSystem
{
    private readonly List<Tween> _running = [];

    public static Tweens Current => World.Current.System<Tweens>();

    /// <summary>Hands every value between two numbers to the callback.</summary>
    public static Tween Value(Thing? owner, float from, float to, float seconds, Action<float> change, Ease ease = Ease.Linear) =>
        Start(owner, seconds, ease, () => share => change(from + ((to - from) * share)));

    /// <summary>Reads the start values in the outer call, which comes after the delay; the inner one gets the share of the way.</summary>
    public static Tween Start(Thing? owner, float seconds, Ease ease, Func<Action<float>> begin, bool springsBack = false)
    {
        var tween = new Tween((owner as Component)?.Object ?? owner as SceneObject, seconds, ease, springsBack, begin);
        Current._running.Add(tween);
        return tween;
    }

    /// <summary>Stops the object's tweens, or those of that name, without their completion calls.</summary>
    public static void Cancel(Thing owner, string? name = null)
    {
        foreach (var tween in Of(owner, name))
            tween.Cancel();
    }

    /// <summary>Stops all tweens of that name.</summary>
    public static void Cancel(string name)
    {
        foreach (var tween in Current._running.Where(tween => tween.Name == name).ToArray())
            tween.Cancel();
    }

    public static bool IsTweened(Thing owner, string? name = null) => Of(owner, name).Any(tween => tween.IsRunning);

    public override void Tween()
    {
        var (delta, realDelta) = (World.Time.Delta, World.Time.RealDelta);
        // Those that begin in a callback take their first step in the next frame.
        var count = _running.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = _running[i];
            try
            {
                tween.Step(delta, realDelta);
            }
            catch (Exception fault)
            {
                World.Log.Exception(fault);
                tween.Cancel();
            }
        }
        _running.RemoveAll(static tween => !tween.IsRunning);
    }

    private static Tween[] Of(Thing owner, string? name)
    {
        var target = (owner as Component)?.Object ?? owner;
        return [.. Current._running.Where(tween => tween.Owner == target && (name is null || tween.Name == name))];
    }
}
