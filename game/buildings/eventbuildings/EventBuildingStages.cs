using Engine;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Buildings;

/// <summary>What follows from the stage of an event's building. Stage 0 is the building as it was built.</summary>
public static class EventBuildingStages
{
    public static Sprite? GetIcon(string buildingId, int stage) => IconUtils.GetIcon($"upgrades/upgrade_{buildingId}_{stage}");

    /// <summary>The player counts from one.</summary>
    public static string GetText(int stage) => $"{Loca.Get("upgrade_building_stage")} {stage + 1}";

    /// <summary>An empty one where the template has none for the stage.</summary>
    public static VOUpgradeReward GetRewardRow(this BuildingDataProvider building) =>
        building.Template.UpgradeRewards?.Find(row => row.UpgradeStage == building.UpgradeStage) ?? new();

    public static bool IsAtLastStage(this BuildingDataProvider building) => building.UpgradeStage >= (building.Template.upgrades?.Count ?? 0);
}
