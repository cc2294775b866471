using System.Numerics;
using Engine;

namespace Tuppets.View;

/// <summary>Keeps an object turned towards another one.</summary>
public class LookAt : Component
{
    public SceneObject? LookAter;

    public SceneObject? Target;

    /// <summary>Further turns in degrees, each about the object's own axis.</summary>
    public float XAngle;

    public float YAngle;

    public float ZAngle;

    protected override void Update()
    {
        if (LookAter.Alive() is not { } looking || Target.Alive() is not { } target)
            return;
        looking.LookAt(target.Position);
        looking.Rotation *= About(Vector3.UnitX, XAngle) * About(Vector3.UnitY, YAngle) * About(Vector3.UnitZ, ZAngle);
    }

    private static Quaternion About(Vector3 axis, float degrees) => Quaternion.CreateFromAxisAngle(axis, degrees * Angles.ToRadians);
}
