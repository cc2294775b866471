using System.Numerics;
using Engine;

namespace Tuppets.View;

/// <summary>Keeps a part of a model moving about its own pivot. Neighbours are never in step, parts of one object always.</summary>
public class PartMotion : Component
{
    /// <summary>Degrees a second about each axis.</summary>
    public Vector3 Spin;

    /// <summary>Degrees to either side about each axis.</summary>
    public Vector3 Swing;

    /// <summary>Share by which it grows and shrinks along each axis.</summary>
    public Vector3 Swell;

    /// <summary>Seconds for swinging and swelling there and back.</summary>
    public float Seconds = 3;

    protected override void Update()
    {
        var place = Object.Parent?.Position ?? default;
        var time = World.Time.Now + (place.X * 0.37) + (place.Z * 0.61);
        var wave = (float)Math.Sin(time / Seconds * Math.Tau);
        float Angle(float spin, float swing) => (float)(time * spin % 360) + (swing * wave);
        Object.LocalRotation = Angles.FromEuler(Angle(Spin.X, Swing.X), Angle(Spin.Y, Swing.Y), Angle(Spin.Z, Swing.Z));
        Object.LocalScale = Vector3.One + (Swell * wave);
    }
}
