using System.Numerics;
using Engine;

namespace Tuppets.View;

/// <summary>Where an effect is to be and in which colour, if it matters.</summary>
public class EffectConfig
{
    public Color? EffectColor;

    public Vector2? Position;
}
