using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Faith;
using Tuppets.Server.Fields;
using Tuppets.Server.Research;
using Tuppets.Server.Storage;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Workshops;

/// <summary>Work whose recipe, idea, seed or stage has left the tables could be neither collected nor cancelled, so it is given up.</summary>
public static class RetiredJobs
{
    public static void Drop(Player player)
    {
        bool IsGone(string table, string? id) => id != null && player.Call.Tables.Find(table, id) == null;

        foreach (var field in player.Documents.Where("fields", field => IsGone("products.products", new Field(field).CurrentSeed)))
        {
            Workers.Dismiss(player, field);
            new Field(field).Clear();
        }
        foreach (var building in Building.All(player))
        {
            DropStages(player, building);
            Drop(player, building.Slots(WorkSlot.Production).Where(slot => IsGone("products.product_conversions", slot.ProductConversionId)), ProductionCommand.Empty);
            Drop(player, building.Slots(WorkSlot.Research).Where(slot => IsGone("researches", slot.ResearchId)), ResearchCommand.Empty);
            Drop(player, building.Slots(WorkSlot.Sacrifice).Where(slot => IsGone("products.product_sacrifice", slot.ProductSacrificeId)), SacrificeCommand.Clear);

            // The pieces stay on their hooks, from where the player can take them.
            Drop(player, building.Slots(WorkSlot.Repair).Where(slot => (slot.Started || slot.Planned) && !RepairSlot.Repairs(player, slot).Any()), slot => slot.Clear());
        }
    }

    private static void Drop(Player player, IEnumerable<WorkSlot> retired, Action<WorkSlot> empty)
    {
        foreach (var slot in retired)
        {
            Workers.Dismiss(player, slot.Record);
            empty(slot);
        }
    }

    // It would stand in the way of the next stage for good.
    private static void DropStages(Player player, Building building)
    {
        var known = (building.Template(player)["upgrades"] ?? new JArray()).Select(stage => (string?)stage["Id"]).ToHashSet();
        foreach (var stage in building.Upgrades.Where(stage => !stage.Finished && !known.Contains(stage.UpgradeId)).ToList())
        {
            Workers.Dismiss(player, new JObject { ["_id"] = building.Id });
            stage.Record.Remove();
        }
    }
}
