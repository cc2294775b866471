/*
 * Holds a clay colour as a middle, a lit and a shaded value and lists the ready ones; At blends
 * from middle to lit, while callers apply Low themselves.
 */
using System.Numerics;

namespace Tuppets.Content.Art;

/// <summary>A colour with its lit and its shaded side.</summary>
public readonly record struct Tone(string Name, Vector3 Mid, Vector3 Top, Vector3 Low)
{
    public static readonly Tone
        Green = new("green", Paint.Leaf, Paint.Lime, Paint.Forest),
        Yellow = new("yellow", Paint.Orange, Paint.Yellow, Paint.Rust),
        Red = new("red", Paint.Red, Paint.Coral, Paint.Maroon),
        Blue = new("blue", Paint.Sky, Paint.Mix(Paint.Sky, Paint.Ice, 0.6f), Paint.Navy),
        Violet = new("violet", Paint.Mix(Paint.Plum, Paint.Violet, 0.7f), Paint.Mix(Paint.Violet, Paint.Pink, 0.4f), Paint.Plum),
        Gray = new("gray", Paint.Stone, Paint.StoneLight, Paint.Slate);

    /// <summary>
    /// Static fields are filled in textual order, so this list must stay below the tones; above
    /// them it would collect empty structs with null names.
    /// </summary>
    public static readonly Tone[] All = [Green, Yellow, Red, Blue, Violet, Gray];

    public Vector3 At(float height) => Paint.Mix(Mid, Top, height);
}
