using Engine;

namespace Tuppets.Villagers;

/// <summary>Lets a weapon shoot a copy of what lies ready on it.</summary>
public class WeaponHelper : Component
{
    public SceneObject? Projectile;

    /// <summary>Seconds of the flight.</summary>
    public float Time = 0.2f;

    /// <summary>From the shot until it is gone. It doesn't follow what it has hit.</summary>
    public float SecondsToStay = 5;

    [NotCopied]
    public SceneObject? Target { get; set; }

    public void Shoot()
    {
        if (Target.Alive() is not { } target || Projectile is not { } ready)
            return;
        var shot = Things.Copy(ready, ready.Parent);
        shot.SetActive(true);
        ready.SetActive(false);
        shot.SetParent(null, true);
        shot.LookAt(target.Position);
        // Its tip is its upper end.
        shot.Rotation *= Angles.FromEuler(90, 0, 0);
        var (from, to) = (shot.Position, target.Position);
        Tweens.Value(shot, 0, 1, Time, share => shot.Position = System.Numerics.Vector3.Lerp(from, to, share), Ease.OutCubic);
        Tweens.Value(shot, 0, 1, SecondsToStay, _ => { }).Then(() => shot.Destroy());
    }

    // It comes out of the pool ready to shoot.
    protected override void OnEnable() => Projectile?.SetActive(true);
}
