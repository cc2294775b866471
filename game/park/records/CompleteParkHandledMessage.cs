using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Follows <see cref="ParkMessage"/> a frame later; the loading screen goes next.</summary>
public sealed class CompleteParkHandledMessage(object sender) : MessageBase(sender);
