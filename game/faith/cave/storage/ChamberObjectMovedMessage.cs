using Tuppets.Core;

namespace Tuppets.Faith;

/// <summary>An object went into a storage chamber, left it for the park, or was thrown away there.</summary>
public class ChamberObjectMovedMessage(object sender) : MessageBase(sender);
