namespace Engine;

/// <summary>How one value of a scene object changes during a clip.</summary>
/// <param name="On">Path of the object below the animated one; empty for that itself.</param>
/// <param name="Change">scale, scale.x, scale.y, x, y, z, turn, alpha, active, or a number of a component such as Bar.Fill. Places count from where the object rests.</param>
/// <param name="Curve">The value over the seconds of the clip.</param>
public sealed record ClipTrack(string On, string Change, Curve Curve);
