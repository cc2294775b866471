/*
 * Completes building records before modules are built from them, and prepares repair slots for
 * work. ModifyData runs early in CreateEntity and fills only what is missing, by building type:
 * slots copied from the template, family info, an event slot or an extension id. Later steps rely
 * on this, since AddModules reads these lists and ids from the record. PrepareRepair is called
 * from there, once for each repair slot, before the slot gets its module.
 */
using System.Globalization;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Items;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Park;

// What a building gets that has just been placed. Records of the server have it all and stay as they are.
public partial class BuildingFactory
{
    private const string Level = "Level";

    /// <summary>
    /// Writes into the record that was passed in. The guards on the slot lists keep a list that has
    /// entries, so ids and unlocked slots survive when an entity is built again from the same
    /// record.
    /// </summary>
    protected override void ModifyData(VOBuildingTemplate template, VOBuilding record)
    {
        if (string.IsNullOrEmpty(record.building_id))
            record.building_id = template.id;
        // AddModules creates the UpgradeModule under the same condition and hands it this list, so
        // it must not be null by then.
        if (template.upgrades != null)
            record.Upgrades ??= [];
        switch (template.building_type?.TypeString)
        {
            case "production" when record.production_slots is not { Count: > 0 }:
                // Zero means not set yet. A cap that stages have already raised is kept.
                if (record.MaxProduction == 0)
                    record.MaxProduction = template.max_production;
                record.production_slots = Fill(template.production_slots, slot => new VOProductionSlot
                {
                    Id = MongoId.CreateNew(),
                    BuildingInstanceId = record.id?.Value!,
                    Locked = slot.Locked,
                    Price = slot.Price,
                    Type = slot.Type,
                    MaxProduction = template.max_production,
                });
                break;
            case "research" when record.research_slots is not { Count: > 0 }:
                record.research_slots = Fill(template.research_slots, slot => new VOResearchSlot
                {
                    Id = MongoId.CreateNew(),
                    BuildingInstanceId = record.id?.Value!,
                    Locked = slot.Locked,
                    Price = slot.Price,
                    Type = slot.Type,
                });
                break;
            case "population":
                // This case has no guard, because the family and the factor are checked one by
                // one: a record may have one and lack the other.
                record.FamilyInfo ??= new VOFamilyInfo { BuildingInstanceId = record.id };
                // A factor below 1 counts as not set and is replaced by that of the template; a
                // factor from a stage bonus stays if it is 1 or more.
                if (record.ExperienceFactor < 1)
                    record.ExperienceFactor = template.bonus_factor;
                break;
            case "repair" when record.repair_slots is not { Count: > 0 }:
                // Places are numbered from 1 and the first ones are open: with 4 places and 2
                // initially unlocked, ids 1 and 2 are open and 3 and 4 are locked.
                record.repair_slots = Fill(template.repair_slots, slot => new VORepairSlot
                {
                    Id = MongoId.CreateNew(),
                    BuildingInstanceId = record.id?.Value!,
                    Locked = slot.Locked,
                    EquipmentSlots = [.. Enumerable.Range(0, slot.MaxEquipmentSlots).Select(place => new VOEmployeeInventorySlot
                    {
                        Id = place + 1,
                        Locked = place >= slot.InitialUnlockedEquipmentSlots,
                    })],
                });
                break;
            case "eventbuilding":
                record.EventBuildingSlot ??= new EventBuildingSlot { event_id = template.EventId };
                break;
            case "extension":
                // The id is worked out only when the record has none, and AddExtension needs it to
                // create the data provider.
                record.extension_id ??= GetNextExtensionId();
                break;
            case "sacrifice" when record.sacrifice_slots is not { Count: > 0 }:
                record.sacrifice_slots = Fill(template.sacrifice_slots, slot => new VOSacrificeSlot
                {
                    Id = MongoId.CreateNew(),
                    BuildingInstanceId = record.id?.Value!,
                    Locked = slot.Locked,
                    Price = slot.Price,
                    Type = slot.Type,
                    MaxSacrifices = template.max_sacrifices,
                });
                break;
        }
    }

    /// <summary>
    /// A template without a list gives an empty list, so the record never ends up with null here.
    /// </summary>
    private static List<TSlot> Fill<TTemplate, TSlot>(List<TTemplate>? templates, Converter<TTemplate, TSlot> make) => templates?.ConvertAll(make) ?? [];

    /// <summary>The one after the last that the player owns; the second when that one has no number.</summary>
    private static string GetNextExtensionId()
    {
        // With no extensions the text is empty, the parse is skipped and the number is taken as 1,
        // which gives Level02.
        string last = ServiceLocator.Get<IExtensionManager>().GetUserExtensions().LastOrDefault()?.id ?? "";
        // Level03 is cut to 03, parsed as 3 and becomes Level04; Level09 becomes Level10. The
        // two-digit format keeps the leading zero, and the invariant culture keeps the result the
        // same on each device.
        var number = last.StartsWith(Level, StringComparison.Ordinal) && int.TryParse(last[Level.Length..], CultureInfo.InvariantCulture, out var owned) ? owned : 1;
        return Level + (number + 1).ToString("00", CultureInfo.InvariantCulture);
    }

    /// <summary>A piece that the game no longer knows, or no longer mends, stays in its place and is left out of the work.</summary>
    private static void PrepareRepair(VORepairSlot slot)
    {
        // OfType skips places without equipment, because it drops nulls.
        foreach (var equipment in slot.EquipmentSlots.Select(place => place.Equipment).OfType<VOEquipment>())
        {
            // The try block stands inside the loop, so one piece that fails is logged and the
            // remaining pieces are still prepared.
            try
            {
                equipment.Template = ServiceLocator.Get<IEquipmentManager>().GetTemplate(equipment.EquipmentId);
                if (equipment.Template is { } template)
                {
                    // Reached only with a known template, which supplies the product whose
                    // repairing is added to the slot. The continue then skips the warning below.
                    slot.AddRepairing(ServiceLocator.Get<IRepairManager>().GetRepairing(template.ProductTemplate));
                    continue;
                }
                Logger.Log($"Nobody knows the equipment {equipment.EquipmentId} in a repair slot.", LogLevel.Warning);
            }
            catch (Exception fault)
            {
                Logger.Log($"The equipment {equipment.EquipmentId} in a repair slot can't be mended: {fault.Message}", LogLevel.Warning);
            }
        }
        // False sorts before true, so open places come first. The sort is stable: places with the
        // same lock state keep their order.
        slot.EquipmentSlots = [.. slot.EquipmentSlots.OrderBy(place => place.Locked)];
    }
}
