namespace Engine;

/// <summary>A letter: its place in the atlas in pixels, and where it stands seen from the pen on the base line, in em.</summary>
internal readonly record struct Glyph(float X, float Y, float Width, float Height, float Left, float Top, float Wide, float High, float Advance);
