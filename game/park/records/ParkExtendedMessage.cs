using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Everything on newly bought ground stands.</summary>
public sealed class ParkExtendedMessage(object sender, IPark park, MongoId extensionId) : MessageBase(sender)
{
    public IPark Park { get; } = park;

    public MongoId ExtensionId { get; } = extensionId;
}
