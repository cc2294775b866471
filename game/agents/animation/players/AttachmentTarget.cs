using Engine;

namespace Hollbek.Animations;

/// <summary>Marks something that figures can hold.</summary>
public class AttachmentTarget : Component
{
    /// <summary>The place on the figure where it goes when nobody says otherwise.</summary>
    public string TargetId = "";
}
