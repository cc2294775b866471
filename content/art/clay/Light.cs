using System.Numerics;

namespace Tuppets.Content.Art;

/// <summary>One sun from the upper left, blue sky above, warm earth below: shared by every picture.</summary>
public static class Light
{
    /// <summary>Direction to the sun as seen by the camera: right, up, towards the viewer.</summary>
    public static readonly Vector3 Key = Vector3.Normalize(new Vector3(-0.55f, 0.85f, 0.6f));
    public static readonly Vector3 Sun = new Vector3(1.0f, 0.95f, 0.84f) * 1.22f;
    public static readonly Vector3 Sky = new Vector3(0.62f, 0.72f, 0.9f) * 0.62f;
    public static readonly Vector3 Bounce = new Vector3(0.9f, 0.62f, 0.42f) * 0.42f;
}
