/*
 * Checks what the factories fill into a building record when they make an entity of it: slots,
 * limits, family and next ground, and also the blocked cells, the charged look and the repair
 * work. The tests pass a template and mostly a record to Yard.Build and then look at that record,
 * which is completed in place. What the record already holds can keep the template from being
 * applied, so the fields a test leaves unset matter.
 */
using Tuppets.Core;
using Tuppets.Core.Tests;
using Tuppets.Faith;
using Tuppets.Items;
using Tuppets.Tests;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Park.Tests;

public sealed class BuildingFactoryTests : IDisposable
{
    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void A_new_workshop_gets_its_slots_once()
    {
        var template = new VOBuildingTemplate
        {
            building_type = BuildingType.PRODUCTION,
            max_production = 5,
            production_slots = [new VOProductionSlotTemplate(), new VOProductionSlotTemplate { Locked = true, Type = ProductionSlotType.Upgrade }],
        };
        var record = new VOBuilding { id = "b1", Scale = 1 };
        _yard.Build(template, record);
        Assert.Equal(5, record.MaxProduction);
        Assert.Equal([(false, "b1", 5), (true, "b1", 5)], record.production_slots!.Select(slot => (slot.Locked, slot.BuildingInstanceId, slot.MaxProduction)));
        Assert.NotEqual(record.production_slots![0].Id, record.production_slots[1].Id);
        // A copy is needed, since comparing the list with itself would pass even if the second
        // CreateEntity had added slots.
        var slots = record.production_slots.ToArray();
        _yard.Factories.CreateEntity(record);
        Assert.Equal(slots, record.production_slots);

        // One slot is enough for the record to count as set up: neither the template's two slots
        // nor its limit of 5 are applied.
        var old = new VOBuilding { id = "b2", Scale = 1, production_slots = [new VOProductionSlot()] };
        _yard.Build(template, old);
        Assert.Equal((0, 1), (old.MaxProduction, old.production_slots.Count));
    }

    [Fact]
    public void Houses_repairs_and_altars_get_what_their_template_says()
    {
        var house = new VOBuilding { id = "b1", Scale = 1, ExperienceFactor = 0.5f };
        _yard.Build(new VOBuildingTemplate { building_type = BuildingType.POPULATION, bonus_factor = 1.25f }, house);
        // The house's own 0.5 gives way to the template's 1.25, and a family without employees is
        // created.
        Assert.Equal(("b1", 0, 1.25f), (house.FamilyInfo!.BuildingInstanceId?.Value, house.FamilyInfo.Employees.Count, house.ExperienceFactor));

        var repair = new VOBuilding { id = "b2", Scale = 1 };
        _yard.Build(
            new VOBuildingTemplate { building_type = BuildingType.REPAIR, repair_slots = [new VORepairSlotTemplate { MaxEquipmentSlots = 4, InitialUnlockedEquipmentSlots = 2 }] },
            repair);
        // Places are numbered from 1; of 4, the first 2 are open and the others locked.
        Assert.Equal([("1", false), ("2", false), ("3", true), ("4", true)], repair.repair_slots!.Single().EquipmentSlots.Select(slot => (slot.Id.Value, slot.Locked)));

        var altar = new VOBuilding { id = "b3", Scale = 1 };
        _yard.Build(
            new VOBuildingTemplate { building_type = BuildingType.SACRIFICE, sacrifice_space = 9, max_sacrifices = 3, sacrifice_slots = [new VOSacrificeSlotTemplate()] },
            altar);
        Assert.Equal((9, 3, 3), (altar.sacrifice_space, altar.max_sacrifices, altar.sacrifice_slots!.Single().MaxSacrifices));

        var empty = new VOBuilding { id = "b4", Scale = 1 };
        _yard.Build(new VOBuildingTemplate { building_type = BuildingType.RESEARCH }, empty);
        // A template without slots leaves an empty list, not null.
        Assert.Empty(empty.research_slots!);
    }

    [Theory]
    [InlineData("Level04", "Level05")]
    [InlineData("Level09", "Level10")]
    [InlineData("Level99", "Level100")]
    [InlineData("Island", "Level02")]
    [InlineData(null, "Level02")]
    public void An_extension_building_opens_the_next_ground(string? last, string next)
    {
        // GetUserExtensions goes through Defs, so clearing that list leaves the player without
        // listed ground, whatever Unlocked still holds.
        _yard.Park.Territory.Defs.Clear();
        if (last != null)
            _yard.Park.Territory.Add("Level01", 0, 0, 9, 9).Add(last, 9, 0, 9, 9);
        var record = new VOBuilding { id = "b1", Scale = 1 };
        _yard.Build(new VOBuildingTemplate { building_type = BuildingType.EXTENSION }, record);
        // The number goes up by one and keeps at least two digits: 04 gives 05, 09 gives 10 and 99
        // gives 100. A last ground without a number, or no ground, gives Level02.
        Assert.Equal(next, record.extension_id!.Value);
    }

    [Fact]
    public void A_charged_extension_building_shows_it()
    {
        var record = new VOBuilding { id = "b1", Scale = 1, extension_id = "Level02", charged = true };
        var shrine = _yard.Build(new VOBuildingTemplate { building_type = BuildingType.EXTENSION }, record, """<component id="a"/><component id="b" state="charged"/>""");
        Assert.Equal("charged", shrine.Renderer.State);
    }

    [Theory]
    [InlineData("production", false)]
    [InlineData("gathering", false)]
    [InlineData("foodstorage", false)]
    [InlineData("sacrifice", false)]
    [InlineData("storage", true)]
    [InlineData("population", true)]
    [InlineData("extension", true)]
    [InlineData("cave", true)]
    public void Some_buildings_are_in_the_way(string type, bool isClosed)
    {
        _yard.Build(new VOBuildingTemplate { building_type = (BuildingType)type });
        Assert.Equal(isClosed, _yard.Paths.IsCellBlocked(Cell.GetCell(10, 10, 0), PathNetwork.PathGroups.AssignedDudes));
    }

    [Fact]
    public void Equipment_that_nobody_can_mend_is_left_out_of_the_work()
    {
        // Has to exist before the build, as the warnings counted at the end are logged there.
        using var log = new RecordedLog();
        _yard.Park.Session.Services.RegisterInstance(null, Fake.Of<IEquipmentManager>((nameof(IEquipmentManager.GetTemplate), id => TemplateOf((string)id[0]!))));
        _yard.Park.Session.Services.RegisterInstance<IRepairManager>(null, new Repairs());
        var slot = new VORepairSlot { EquipmentSlots = [Place("axe", true), Place("gone", false), Place("ring", false), Place("bow", false), new VOEmployeeInventorySlot()] };
        _yard.Build(new VOBuildingTemplate { building_type = BuildingType.REPAIR }, new VOBuilding { id = "b1", Scale = 1, repair_slots = [slot] });
        // There is no template for gone and no repairing for ring, so both drop out with a warning
        // each, while the empty place gives none. Axe comes before bow although its place ends up
        // last, so the work follows the order the places had at first.
        Assert.Equal(["axe", "bow"], slot.Repairings.Select(repairing => repairing.Id.Value));
        // Equipment that is left out of the work stays in its place. Only the order changes:
        // locked places move to the end, and the open ones keep their sequence.
        Assert.Equal(["gone", "ring", "bow", null, "axe"], slot.EquipmentSlots.Select(place => place.Equipment?.EquipmentId.Value));
        Assert.Equal(2, log.Entries.Count(entry => entry.Level == LogLevel.Warning));
    }

    private static VOEmployeeInventorySlot Place(string id, bool locked) => new() { Locked = locked, Equipment = new VOEquipment { EquipmentId = id } };

    private static IEquipmentTemplate? TemplateOf(string id) =>
        id == "gone" ? null : Fake.Of<IEquipmentTemplate>((nameof(IEquipmentTemplate.ProductTemplate), _ => new TestProduct(id, 0)));

    /// <summary>
    /// The base class gets null for its three dependencies, so only the overridden method is meant
    /// to be called. Ring fails here by exception, unlike gone, which already has no template.
    /// </summary>
    private sealed class Repairs() : RepairManager(null!, null!, null!)
    {
        public override IRepairing GetRepairing(IProductTemplate template) =>
            template.Id == "ring" ? throw new InvalidOperationException("no repairing found for product: ring") : new VORepairing { Id = template.Id };
    }
}
