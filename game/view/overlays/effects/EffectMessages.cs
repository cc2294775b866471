using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Effects are held back, or may be seen again.</summary>
public class ToggleEffectsMessage(object sender, bool enableEffects) : MessageBase(sender)
{
    public bool EnableEffects = enableEffects;
}
