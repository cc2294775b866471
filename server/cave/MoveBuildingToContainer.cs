/*
 * Moves a building from the park into the cave by storing a reduced copy and then removing the
 * park document, so only the copied fields survive.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Cave;

public sealed class MoveBuildingToContainer : CaveCommand
{
    public required string building_instance_id;

    public override object? Run()
    {
        var building = Building.Of(Player, building_instance_id);
        // A stage under way blocks the move, since the copy keeps the stage number but not the
        // stage records.
        if (building.Upgrades.Any(stage => stage.Started && !stage.Finished))
            throw new Refusal("a stage is being built");
        // Missing event data is refused while this object is still being built, so nothing has
        // been stored or removed by then.
        Store(Buildings, new JObject
        {
            ["_id"] = building.Id,
            ["building_id"] = building.BuildingId,
            ["upgrade_stage"] = building.UpgradeStage,
            ["event_building_data"] = building.EventBuildingData ?? throw new Refusal("it can't be moved there"),
        });
        Player.Documents.Remove("buildings", building_instance_id);
        return null;
    }
}
