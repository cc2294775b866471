/*
 * Tests the factory manager, which turns templates, layouts and park records into game entities. A
 * test first writes layouts down through the yard's Define, then hands templates over with
 * HandlePrototypes, and only then asks for entities, because building an object needs both. The
 * results are checked on the entity itself (sprite, layer, spatial) and on the record its data
 * provider holds. xUnit makes a new instance of the class for each test, so the yard and its
 * factories are not shared between tests.
 */
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Core.Tests;
using Tuppets.Faith;
using Tuppets.Items;
using Tuppets.Villagers;

namespace Tuppets.Park.Tests;

public sealed class FactoryManagerTests : IDisposable
{
    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void Templates_stay_until_the_session_ends()
    {
        // The second set is ignored while the first is held: "old" still leads to "plan_old", and
        // asking for "new" throws instead of returning null.
        _yard.Factories.HandlePrototypes(Prototypes("old"));
        _yard.Factories.HandlePrototypes(Prototypes("new"));
        Assert.Equal("plan_old", _yard.Factories.GetPlanIdForTemplateId("old"));
        Assert.Throws<ConfigMissingException>(() => _yard.Factories.GetPlanIdForTemplateId("new"));
        // DeInitialize drops the templates, so the next set is accepted. The container factory
        // then holds a single template, "new", which shows that nothing of "old" is left there
        // either.
        _yard.Factories.DeInitialize();
        _yard.Factories.HandlePrototypes(Prototypes("new"));
        Assert.Equal("plan_new", _yard.Factories.GetPlanIdForTemplateId("new"));
        Assert.Equal("new", _yard.Factories.GetFactory<ContainerFactory>()!.Templates.GetTemplates()!.Single().id);
    }

    [Fact]
    public void Plans_lead_to_what_they_build()
    {
        // Three layouts are needed here, one for each object and one for the building site of the
        // hut. The two templates point to their plans through construction_plan_id.
        _yard.Define("building", "hut").Define("decoration", "torch").Define("construction", "plan_hut").Factories.HandlePrototypes(new GetGamePrototypesResponse
        {
            buildings = [new VOBuildingTemplate { id = "hut", construction_plan_id = "plan_hut" }],
            decorations = [new VODecorationTemplate { id = "torch", construction_plan_id = "plan_torch" }],
            constructions = [new VOConstructionPlan { id = "plan_hut" }, new VOConstructionPlan { id = "plan_only" }],
        });
        // "plan_torch" is not among the constructions handed over. It is still resolved, because
        // the link is found through the decoration template that names the plan. No template names
        // "plan_only", so that one gives null.
        Assert.Equal("torch", _yard.Factories.GetConstructionPlanResult(new VOConstructionPlan { id = "plan_torch" })!.id);
        Assert.Null(_yard.Factories.GetConstructionPlanResult(new VOConstructionPlan { id = "plan_only" }));

        // Values that differ from the defaults are used throughout, so that a field which is not
        // carried over from the site to the finished hut shows up in the comparison.
        var site = new VOConstruction { id = "s1", cell_x = 5, cell_y = 6, Rotation = 90, Scale = 2, flipped = true, WorkBonus = 3 };
        var hut = _yard.Factories.CreateNewEntityFromPlan(new VOConstructionPlan { id = "plan_hut" }, site)!;
        var record = hut.GetModule<BuildingDataProvider>()!.Data;
        Assert.Equal(("s1", 5, 6, 90, 2, true), (record.id.Value, record.cell_x, record.cell_y, record.Rotation, record.Scale, record.flipped));
        // The layout type is "building", but the sprite name starts with "buildings.".
        Assert.Equal(("buildings.hut", "GameObject", GameEntityState.Default), (hut.Renderer.SpriteName, hut.Renderer.Layer, hut.CurrentState));
        Assert.Equal((Cell.GetCell(5, 6, 0), 90, 2, true), (hut.Spatial.Cell, hut.Spatial.Rotation, hut.Spatial.Scale, hut.Spatial.Flipped));
        Assert.Same(_yard.Park.Own.EntityManager, hut.EntityManager);

        // With no site to copy from, the entity has no cell yet and starts with rotation 0, scale
        // 1 and no flip.
        var fresh = _yard.Factories.CreateNewConstructionFromPlan(new VOConstructionPlan { id = "plan_hut" })!;
        Assert.Equal((Cell.Empty, 0, 1, false), (fresh.Spatial.Cell, fresh.Spatial.Rotation, fresh.Spatial.Scale, fresh.Spatial.Flipped));
    }

    [Fact]
    public void Without_a_layout_nothing_is_built_and_the_record_stays_as_it_is()
    {
        using var log = new RecordedLog();
        // The template is known but no layout was defined for it. That case is logged and gives
        // null, whereas an unknown template id throws.
        _yard.Factories.HandlePrototypes(new GetGamePrototypesResponse { buildings = [new VOBuildingTemplate { id = "ghost", upgrades = [] }] });
        var record = new VOBuilding { id = "b1", building_id = "ghost" };
        Assert.Null(_yard.Factories.CreateEntityAndAdd(record));
        // The template has an upgrades list, yet the record's own stays null: a failed creation
        // must not leave a half-filled record behind.
        Assert.Null(record.Upgrades);
        Assert.Equal("No gameObject Definition found for ghost", log.Texts.Single());
        Assert.Throws<KeyNotFoundException>(() => _yard.Factories.CreateEntity(new VOBuilding { building_id = "unknown" }));
        // The type name is matched with its case: "pets" is refused, while the other tests define
        // "Pets" successfully.
        Assert.Throws<KeyNotFoundException>(() => _yard.Define("pets", "cat"));
    }

    [Fact]
    public void Every_kind_has_its_data_and_its_name_on_the_server()
    {
        _yard.Define("animal", "a").Define("decoration", "d").Define("Pets", "p").Define("enclosure", "e").Define("building", "b")
            .Define("materialsupplier", "m").Define("construction", "c").Define("field", "f").Define("container", "k");
        _yard.Factories.HandlePrototypes(new GetGamePrototypesResponse
        {
            animals = [new VOAnimalTemplate { id = "a" }],
            decorations = [new VODecorationTemplate { id = "d" }],
            pets = [new VOPetsTemplate { id = "p" }],
            enclosures = [new VOEnclosureTemplate { id = "e" }],
            buildings = [new VOBuildingTemplate { id = "b" }],
            materialSuppliers = [new VOMaterialSupplierTemplate { id = "m" }],
            constructions = [new VOConstructionPlan { id = "c" }],
            fields = [new VOFieldTemplate { id = "f" }],
            containers = [new VOContainerTemplate { id = "k" }],
        });
        // One record for each template above, in the same order as the expected texts below. Each
        // names its template through an id field of its own kind.
        VOParkObject[] records =
        [
            new VOAnimal { animal_id = "a" }, new VODecoration { decoration_id = "d" }, new VOPets { pets_id = "p" }, new VOEnclosure { enclosure_id = "e" },
            new VOBuilding { building_id = "b" }, new VOMaterialSupplier { material_supplier_id = "m" }, new VOConstruction { construction_plan_id = "c" },
            new VOField { field_id = "f" }, new VOContainer { container_id = "k" },
        ];
        // Each record gets its index as id and stands three cells after the one before, at x 0, 3,
        // 6 and so on. The default layout is two cells wide, so neighbours do not overlap. Select
        // is lazy, so the entities are created only when the assertion reads the sequence.
        var looks = records.Select((record, i) =>
        {
            (record.id, record.cell_x, record.cell_y, record.Scale) = (i, 3 * i, 1, 1);
            var entity = _yard.Factories.CreateEntityAndAdd(record)!;
            var data = entity.GetModule<ParkObjectDataProvider>()!;
            return $"{entity.Renderer.SpriteName} {data.TemplateName} {data.CreateEntityCommand().CommandName} {data.RemoveEntityCommand().CommandName}";
        });
        // Each text holds sprite, template name, create command and remove command, divided by
        // single spaces. A missing command name leaves its place empty: "animals  " ends in two
        // spaces because animals have neither, and "createRewardPets " ends in one because pets
        // have no remove command.
        Assert.Equal(
            [
                "animal.a animals  ", "decoration.d decoration createDecoration removeDecoration", "Pets.p Pets createRewardPets ",
                "enclosure.e enclosures createEnclosure removeEnclosure", "buildings.b buildings createBuilding removeBuilding",
                "material.m materialSupplier  ", "construction.c constructions createConstruction ", "field.f field createField removeField",
                "container.k container createContainer removeContainer",
            ],
            looks);
    }

    [Fact]
    public void A_pet_that_was_given_finds_a_place()
    {
        _yard.Define("Pets", "cat").Factories.HandlePrototypes(new GetGamePrototypesResponse { pets = [new VOPetsTemplate { id = "cat" }] });
        // Only a template id is given, so the factory itself has to supply the record, its id and
        // a place that is not blocked.
        var pet = _yard.Factories.CreateNewPetFromTemplateId("cat")!;
        var record = pet.GetModule<PetsDataProvider>()!.Data;
        Assert.Equal("cat", record.pets_id);
        Assert.NotNull(record.id);
        Assert.False(_yard.Paths.IsBlocked(pet.Spatial.OccupiedCells, PathNetwork.PathGroups.UnassignedDudes));

        // The cell that the next record asks for is closed first. The pet then stands on the
        // neighbouring cell (21, 20), but its record still says 20: only the entity is moved, the
        // data is not rewritten.
        _yard.Paths.SetInaccessibleCells([Cell.GetCell(20, 20, 0)], PathNetwork.PathGroups.All);
        var walled = _yard.Factories.CreateEntity(new VOPets { id = "p2", pets_id = "cat", cell_x = 20, cell_y = 20, Scale = 1 })!;
        Assert.Equal(Cell.GetCell(21, 20, 0), walled.Spatial.Cell);
        Assert.Equal(20, walled.GetModule<PetsDataProvider>()!.Data.cell_x);
    }

    [Fact]
    public void Villagers_meet_where_there_is_room_or_appear_at_the_entrance()
    {
        // The empty text replaces the default occupation, so the villager's layout takes up no
        // cells.
        _yard.Define("worker", "female", "");
        var workers = _yard.Factories.GetWorkerFactory();
        var villager = workers.CreateEntity("female", _yard.Paths, new VOEmployee { _id = "v1", Gender = Gender.Female });
        Assert.Equal(("female", "Agent"), (villager.Renderer.SpriteName, villager.Renderer.Layer));
        workers.MoveWorker(villager.GetModule<EmployeeDataProvider>()!);
        Assert.True(_yard.Paths.IsCellFree(villager.Spatial.Cell, PathNetwork.PathGroups.UnassignedDudes));
        // The worker factory is reached through GetWorkerFactory only; the generic lookup that
        // finds the container factory gives null for it.
        Assert.Null(_yard.Factories.GetFactory<WorkerFactory>());
        // Only a "female" layout was defined, and a missing villager layout throws instead of
        // giving null.
        Assert.Throws<KeyNotFoundException>(() => workers.CreateEntity("male", _yard.Paths, new VOEmployee()));
    }

    /// <summary>
    /// Puts the same id into two kinds of template, so one call shows whether both factories follow
    /// the same rule. For "old" the building's plan is "plan_old".
    /// </summary>
    private static GetGamePrototypesResponse Prototypes(string id) => new()
    {
        buildings = [new VOBuildingTemplate { id = id, construction_plan_id = "plan_" + id }],
        containers = [new VOContainerTemplate { id = id }],
    };
}
