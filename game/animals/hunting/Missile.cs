using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Animals;

/// <summary>What flies from a hunter's hand. It finds its animal, and goes back to the pool a moment later.</summary>
public static class Missile
{
    private const float FlightSeconds = 0.2f;
    private const float SpearStays = 0.55f;

    /// <summary>From where a spear is held to its tip.</summary>
    private const float SpearReach = 1.1f;

    private static IGameObjectPool Pool => ServiceLocator.Get<IGameObjectPool>();

    public static void Throw(SceneObject? spear, SceneObject? target)
    {
        if (spear == null)
            return;
        if (target != null)
        {
            spear.LookAt(target.Position);
            // Its tip is its upper end.
            spear.Rotation *= Angles.FromEuler(90, 0, 0);
        }
        Fly(spear, target, spear.Up * SpearReach, SpearStays);
    }

    public static void Sling(SceneObject? slingshot, SceneObject? target)
    {
        if (slingshot == null)
            return;
        var pebble = Pool.GetPrefabInstance("pebble");
        pebble.Position = slingshot.Position;
        Fly(pebble, target, Vector3.Zero, 0);
    }

    private static void Fly(SceneObject missile, SceneObject? target, Vector3 tip, float stays)
    {
        var (from, pool) = (missile.Position, Pool);
        Tweens.Value(missile, 0, 1, FlightSeconds, share => missile.Position = Vector3.Lerp(from, (target.Alive()?.Position - tip) ?? from, share), Ease.OutCubic);
        Tweens.Value(missile, 0, 1, FlightSeconds + stays, _ => { }).Then(() => pool.ReturnPrefabInstanceToPool(missile));
    }
}
