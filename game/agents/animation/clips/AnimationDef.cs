namespace Hollbek.Animations;

/// <summary>Tells in which bundle a clip travels.</summary>
/// <param name="Name">The clip's set and its own name, joined by "_".</param>
public sealed record AnimationDef(string Name, string Bundle);
