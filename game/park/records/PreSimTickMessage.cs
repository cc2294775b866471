using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>A simulation tick is about to send its batch: what should travel with it is due now.</summary>
public sealed class PreSimTickMessage(object sender) : MessageBase(sender);
