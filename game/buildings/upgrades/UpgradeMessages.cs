using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Buildings;

/// <summary>A stage has been started, or bought to its end.</summary>
public class UpgradeChangedMessage(object sender) : MessageBase(sender);

public class UpgradeFinishedMessage(object sender, BuildingDataProvider buildingDataProvider, VOUpgrade upgrade) : MessageBase(sender)
{
    public BuildingDataProvider BuildingDataProvider { get; } = buildingDataProvider;

    public VOUpgrade Upgrade { get; } = upgrade;
}
