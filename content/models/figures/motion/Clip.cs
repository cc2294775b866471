using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>A movement, one value a bone and frame.</summary>
public sealed record Clip(string Name, float Length, bool Loops, float[] Times, Quaternion[][] Turns, Vector3[][] Moves, Vector3[][] Sizes, (float Time, string Text)[] Events);
