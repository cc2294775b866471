using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>The player has charged the way to new ground.</summary>
public class BuildingChargedMessage(object sender) : MessageBase(sender);
