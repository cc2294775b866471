using Tuppets.Core;

namespace Tuppets.View;

/// <param name="provider">Whose pins go; none: everybody's.</param>
public sealed class HideAllPinsMessage(object sender, IPinProvider? provider) : MessageBase(sender)
{
    public IPinProvider? Provider { get; } = provider;
}
