/*
 * A model function gets this by reference with a large Distance and calls Add, Paint and Cut in
 * turn, each working on what the earlier calls left, so their order matters.
 */
using System.Numerics;

namespace Tuppets.Content.Art;

/// <summary>Collects the parts of a clay model at one point in space: the nearest distance and the colour there.</summary>
public struct Clay
{
    public float Distance;
    public Vector3 Color;
    public float Gloss;
    public float Glow;

    public void Add(float distance, Vector3 color, float blend = 0, float gloss = 0.25f, float glow = 0)
    {
        if (blend <= 0)
        {
            if (distance >= Distance) return;
            (Distance, Color, Gloss, Glow) = (distance, color, gloss, glow);
            return;
        }
        // A smooth minimum: two bodies both 0.1 away with a blend of 0.04 give h = 0.5 and a
        // distance of 0.09, which fills the seam between them.
        var h = Math.Clamp(0.5f + 0.5f * (Distance - distance) / blend, 0, 1);
        Distance = Distance + (distance - Distance) * h - blend * h * (1 - h);
        Color = Vector3.Lerp(Color, color, h);
        Gloss += (gloss - Gloss) * h;
        Glow += (glow - Glow) * h;
    }

    public void Paint(float distance, Vector3 color, float soft = 0.02f, float gloss = -1)
    {
        var h = Math.Clamp(0.5f - distance / soft, 0, 1);
        Color = Vector3.Lerp(Color, color, h);
        if (gloss >= 0) Gloss += (gloss - Gloss) * h;
    }

    public void Cut(float distance, Vector3 color, float blend = 0.01f)
    {
        // The smooth maximum of the body and the tool turned inside out; Gloss and Glow stay.
        var h = Math.Clamp(0.5f - 0.5f * (Distance + distance) / blend, 0, 1);
        Distance = Distance + (-distance - Distance) * h + blend * h * (1 - h);
        Color = Vector3.Lerp(Color, color, h);
    }
}

public delegate void Model(Vector3 p, ref Clay clay);
