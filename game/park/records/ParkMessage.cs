using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>A park, own or visited, stands with all that live in it.</summary>
public sealed class ParkMessage(object sender, IPark park) : MessageBase(sender)
{
    public IPark Park { get; } = park;
}
