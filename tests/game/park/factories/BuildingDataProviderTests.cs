/*
 * Checks how a building's data provider applies the boni of a finished upgrade stage, and when it
 * lets the building be removed. Each test prepares a VOBuilding, has Yard make an entity of it
 * through Build, and calls ApplyBoni or Removable on the provider found there. The provider writes
 * into the record it was given, so results can be read from that record, while player and
 * villagers are reached through services of the session.
 */
using Tuppets.Buildings;
using Tuppets.Faith;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Tests;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Park.Tests;

public sealed class BuildingDataProviderTests : IDisposable
{
    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void A_finished_stage_brings_slots_and_room()
    {
        var record = new VOBuilding
        {
            id = "b1",
            Scale = 1,
            MaxProduction = 4,
            max_sacrifices = 2,
            sacrifice_space = 7,
            production_slots = [Slot(ProductionSlotType.Normal), Slot(ProductionSlotType.Upgrade), Slot(ProductionSlotType.Upgrade), Slot(ProductionSlotType.Upgrade)],
            sacrifice_slots = [new VOSacrificeSlot()],
        };
        var building = Build(BuildingType.PRODUCTION, record);
        // Two Upgrade slots are opened in list order, while the Normal slot stays locked. The cap
        // of 1.9 counts as 1, so 4 becomes 5 for the building and its slots alike; max_sacrifices
        // goes from 2 to 5 and is passed on to the sacrifice slot. The bonus of type none changes
        // nothing.
        building.ApplyBoni(Stage(2, ("production_slot", 2), ("production_cap", 1.9f), ("max_sacrifices", 3), ("none", 1)));
        Assert.Equal([true, false, false, true], record.production_slots.Select(slot => slot.Locked));
        Assert.All(record.production_slots, slot => Assert.Equal(5, slot.MaxProduction));
        Assert.Equal((2, 5, 5, 5, 7), (record.UpgradeStage, record.MaxProduction, record.max_sacrifices, record.sacrifice_slots[0].MaxSacrifices, record.sacrifice_space));
        // A stage without boni still moves the building on to its number.
        building.ApplyBoni(Stage(3));
        Assert.Equal(3, building.UpgradeStage);
    }

    [Fact]
    public void A_finished_stage_reaches_player_and_family()
    {
        var tribe = new[] { "v1", "v2" }.Select(id => new VOEmployee { _id = id, Experience = new VOExperience { BonusFactor = 1 } }).ToArray();
        var energy = new Energy();
        _yard.Park.Session.Services.RegisterInstance(null, Fake.Of<IEmployeeManager>((nameof(IEmployeeManager.GetEmployees), _ => tribe)));
        _yard.Park.Session.Services.RegisterInstance<IEnergyProvider>(null, energy);
        var house = Build(BuildingType.POPULATION, new VOBuilding { id = "b1", Scale = 1, ExperienceFactor = 3, FamilyInfo = new VOFamilyInfo { Employees = ["v2"] } });
        // The experience factor is replaced, not added: 3 becomes 1.5, and only v2, who belongs to
        // the family, gets it. The energy cap is added with its fraction, 40 + 2.5 = 42.5, and the
        // energy at hand stays 10.
        house.ApplyBoni(Stage(1, ("experience_factor", 1.5f), ("energy_cap", 2.5f)));
        Assert.Equal(1.5f, house.Data.ExperienceFactor);
        Assert.Equal([1, 1.5f], tribe.Select(villager => villager.Experience.BonusFactor));
        Assert.Equal((10, 42.5f), (energy.EnergyInfo.Energy, energy.EnergyInfo.MaxEnergy));
    }

    /// <summary>
    /// Builds new records on each read, so the id and scale that the test writes into them don't
    /// carry over. A running upgrade is reported ahead of a running production, a production that
    /// is only planned counts as running, and a finished upgrade holds nothing up. A house can't go
    /// at evoLevel 1 even without a family; at 2 it can, as long as no employee belongs to it.
    /// </summary>
    public static TheoryData<string, int, VOBuilding, RemovableResult> Buildings => new()
    {
        { "production", 1, new VOBuilding(), RemovableResult.Removable },
        { "production", 1, new VOBuilding { production_slots = [new VOProductionSlot { Planned = true }] }, RemovableResult.ProductionRunning },
        { "production", 1, new VOBuilding { production_slots = [new VOProductionSlot { Started = true }], Upgrades = [new VOUpgrade { Started = true }] }, RemovableResult.UpgradeRunning },
        { "production", 1, new VOBuilding { Upgrades = [new VOUpgrade { Finished = true }] }, RemovableResult.Removable },
        { "population", 1, new VOBuilding(), RemovableResult.NotEmpty },
        { "population", 2, new VOBuilding(), RemovableResult.Removable },
        { "population", 2, new VOBuilding { FamilyInfo = new VOFamilyInfo { Employees = ["v1"] } }, RemovableResult.NotEmpty },
        { "repair", 1, new VOBuilding { repair_slots = [new VORepairSlot { Started = true }] }, RemovableResult.RepairingRunning },
        { "repair", 1, new VOBuilding { repair_slots = [new VORepairSlot { EquipmentSlots = [new VOEmployeeInventorySlot { Equipment = new VOEquipment { EquipmentId = "axe" } }] }] },
            RemovableResult.SlotFilled },
        { "sacrifice", 1, new VOBuilding { sacrifice_slots = [new VOSacrificeSlot()] }, RemovableResult.Removable },
        { "sacrifice", 1, new VOBuilding { sacrifice_current = 1 }, RemovableResult.SlotFilled },
        { "sacrifice", 1, new VOBuilding { sacrifice_slots = [new VOSacrificeSlot { SacrificeId = "rain" }] }, RemovableResult.SlotFilled },
        { "storage", 1, new VOBuilding(), RemovableResult.Removable },
    };

    [Theory]
    [MemberData(nameof(Buildings))]
    public void What_is_in_use_stays(string type, int evoLevel, VOBuilding record, RemovableResult expected)
    {
        // Set before the provider is asked, as the answer for a house depends on it.
        _yard.Park.Session.Player.EvoLevel = evoLevel;
        (record.id, record.Scale) = ("b1", 1);
        Assert.Equal(expected, Build((BuildingType)type, record).Removable());
    }

    private static VOProductionSlot Slot(ProductionSlotType type) => new() { Locked = true, Type = type };

    private static VOUpgrade Stage(int stage, params (string Type, float Amount)[] boni) => new()
    {
        Template = new VOUpgradeTemplate
        {
            Stage = stage,
            UpgradeBoni = [.. boni.Select(bonus => new VOUpgradeBonusTemplate { Type = (UpgradeType)bonus.Type, Amount = bonus.Amount })],
        },
    };

    private BuildingDataProvider Build(BuildingType type, VOBuilding record) =>
        _yard.Build(new VOBuildingTemplate { building_type = type }, record).GetModule<BuildingDataProvider>()!;

    /// <summary>
    /// Starts with 10 of 40 energy and keeps what it is last told; spending or refilling throws, so
    /// a bonus that did either would fail the test.
    /// </summary>
    private sealed class Energy : IEnergyProvider
    {
        public IEnergyInfo EnergyInfo { get; private set; } = new EnergyInfo { Energy = 10, MaxEnergy = 40 };

        public bool UseEnergy(float amount) => throw new NotSupportedException();

        public void UpdateEnergy(IEnergyInfo energyInfo) => EnergyInfo = energyInfo;

        public void RefillEnergy() => throw new NotSupportedException();
    }
}
