using Tuppets.Core;

namespace Tuppets.View;

/// <summary>The player dropped something where nobody takes it, or says why not.</summary>
public sealed class DropMissedMessage(object sender, object dropObject) : MessageBase(sender)
{
    public object DropObject { get; } = dropObject;
}
