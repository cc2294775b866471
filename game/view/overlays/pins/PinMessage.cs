using Tuppets.Core;

namespace Tuppets.View;

public abstract class PinMessage(object sender, PinConfig config) : MessageBase(sender)
{
    public PinConfig Config { get; } = config;
}

public sealed class ShowPinMessage(object sender, PinConfig config) : PinMessage(sender, config);

public sealed class HidePinMessage(object sender, PinConfig config) : PinMessage(sender, config);

/// <summary>The provider is gone for good, and its pins with it.</summary>
public sealed class PinProviderRemovedMessage(IPinProvider provider) : MessageBase(provider)
{
    public IPinProvider Provider { get; } = provider;
}
