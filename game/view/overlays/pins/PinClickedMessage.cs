using Tuppets.Core;

namespace Tuppets.View;

/// <summary>The player has tapped a sign over an object, and it has done what it does.</summary>
public class PinClickedMessage(object sender, string pinType) : MessageBase(sender)
{
    public string PinType { get; } = pinType;
}
