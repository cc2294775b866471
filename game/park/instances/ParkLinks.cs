/*
 * Completes the records of a park from the server with what they lack: recipes, research,
 * equipment templates, the ids of their buildings and missing chambers. The three entry points
 * each fetch their managers from the service locator and go through one list of the park, with a
 * guard round each record, so that a faulty one doesn't keep the others from being tied.
 */
using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Items;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Park;

/// <summary>
/// Ties the records of a park that has just arrived to what other features know. A record that can't be tied stays as it
/// is and costs a line in the log.
/// </summary>
internal static class ParkLinks
{
    public static void LinkSlots(VOPark park)
    {
        var productions = ServiceLocator.Get<IProductionManager>();
        var researches = ServiceLocator.Get<IResearchManager>();
        foreach (var building in park.Buildings)
            Guard.Run($"building {building?.id}", () => Link(building!, productions, researches));
    }

    public static void LinkEquipment(VOPark park)
    {
        var equipment = ServiceLocator.Get<IEquipmentManager>();
        foreach (var villager in park.Employees)
            Guard.Run($"villager {villager?.id}", () => Link(villager!, equipment));
    }

    /// <summary>Chambers that came with a newer version of the game are added to caves that were there before.</summary>
    public static void CreateChambers(VOPark park)
    {
        var containers = ServiceLocator.Get<IContainerManager>();
        foreach (var container in park.Containers)
            Guard.Run($"container {container?.id}", () => CreateChambers(container!, containers));
    }

    private static void Link(VOBuilding building, IProductionManager productions, IResearchManager researches)
    {
        string id = building.id;
        foreach (var slot in building.production_slots ?? [])
        {
            // An id without a value isn't looked up and leaves the slot without a recipe.
            slot.ProductConversion = slot.ProductConversionId is { Value: not null } conversion ? productions.GetConversion(conversion) : null;
            slot.BuildingInstanceId = id;
            slot.MaxProduction = building.MaxProduction;
            // An idle slot has no recipe either, and stays as it is. Only one that claims to be at
            // work on an unknown recipe is emptied, as it could name no product.
            if (slot.ProductConversion == null && slot.IsActive())
            {
                Logger.Log($"Nobody knows the recipe {slot.ProductConversionId}; its slot is empty.", LogLevel.Warning);
                slot.Empty();
            }
        }
        foreach (var slot in building.research_slots ?? [])
        {
            slot.Research = slot.ResearchId is { } research ? researches.GetResearch(research) : null;
            slot.BuildingInstanceId = id;
            // The same rule as for recipes: idle slots pass, active ones with unknown research are
            // reset.
            if (slot.Research == null && slot.IsActive())
            {
                Logger.Log($"Nobody knows the research {slot.ResearchId}; its slot is empty.", LogLevel.Warning);
                slot.Reset();
            }
        }
        // A building may lack any of these kinds of slots; what is missing is skipped.
        building.PrayingSlot?.BuildingInstanceId = id;
        building.repair_slots?.ForEach(slot => slot.BuildingInstanceId = id);
        building.sacrifice_slots?.ForEach(slot => slot.BuildingInstanceId = id);
    }

    private static void Link(VOEmployee villager, IEquipmentManager manager)
    {
        foreach (var slot in villager.Inventory?.Slots ?? [])
        {
            // The template is overwritten in any case, with none if there is no manager.
            if (slot.Equipment is { } equipment)
                equipment.Template = manager?.GetTemplate(equipment.EquipmentId);
        }
    }

    private static void CreateChambers(VOContainer container, IContainerManager containers)
    {
        var template = containers.ContainerTemplates.FirstOrDefault(template => template.id == container.container_id);
        // Without a template of that id the loop has nothing to go through, and the container
        // keeps what it has.
        foreach (var chamber in template?.Chambers ?? [])
        {
            // Chambers are compared by type. If the template has an open A, an open B and a locked
            // C, and the container has A, just B is created.
            if (!chamber.Locked && !container.Chambers.Exists(existing => existing.Type == chamber.Type))
                new CreateContainerChamberCommand(container, chamber).Execute();
        }
    }
}
