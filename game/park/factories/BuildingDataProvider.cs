/*
 * Wraps a building's template and record and answers from them what the rest of the game asks:
 * stage, type, running work, and which commands create or remove it. The commands and the removal
 * check are chosen by the type string of the template, with a fallback for types that aren't
 * listed. State is read from the record on each call, so changes made by upgrade boni or by work
 * in the slots show at once.
 */
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Items;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Park;

/// <summary>The data of a building: what finished stages make of it, and whether it may go.</summary>
public partial class BuildingDataProvider : ParkObjectDataProvider<VOBuildingTemplate, VOBuilding>, IUpgradable, IRemovable
{
    public BuildingDataProvider(GameEntity owner, VOBuildingTemplate template, VOBuilding data)
        : base(owner, template, data, GameEntityTypeDrask.BUILDINGS)
    {
        // These names go to the commands as their command names; creation and removal below pass
        // them on.
        CreateAction = "createBuilding";
        UpdateAction = "updateBuilding";
        RemovalAction = "removeBuilding";
    }

    public virtual WorkingPlaceType UpgradeWorkingPlaceType => WorkingPlaceType.UPGRADE_BUILDING;

    public virtual int UpgradeStage => Data.UpgradeStage;

    public virtual BuildingType? BuildingType => Template.building_type;

    /// <summary>
    /// A missing list and an empty one both count as no stages.
    /// </summary>
    public bool HasStages => Template.upgrades is { Count: > 0 };

    /// <summary>A stage is planned or started. Improving, thinking and praying exclude each other.</summary>
    public bool IsUpgrading => Data.Upgrades?.Exists(upgrade => upgrade.Planned || upgrade.Started) == true;

    /// <summary>An idea is planned or started.</summary>
    public bool HasResearch => Data.research_slots?.Exists(slot => slot.IsActive()) == true;

    public bool IsPraying => Data.PrayingSlot?.CompletionTime != null;

    /// <summary>
    /// A template without a type gives an empty text, which matches no listed case and so ends in
    /// the fallback of each switch.
    /// </summary>
    private string TypeText => BuildingType?.TypeString ?? "";

    public override AbstractCommand CreateEntityCommand() => TypeText switch
    {
        "production" => new CreateProductionBuildingCommand(CreateAction, this, DefaultSound),
        "research" => new CreateResearchBuildingCommand(CreateAction, this, DefaultSound),
        "population" => new CreatePopulationBuildingCommand(CreateAction, this, DefaultSound),
        "storage" => new CreateStorageBuildingCommand(CreateAction, this, DefaultSound),
        "foodstorage" => new CreateFoodStorageBuildingCommand(CreateAction, this, DefaultSound),
        "repair" => new CreateRepairBuildingCommand(CreateAction, this, DefaultSound),
        "eventbuilding" => new CreateEventBuildingCommand(CreateAction, this, DefaultSound),
        "extension" => new CreateExtensionBuildingCommand(CreateAction, this, DefaultSound),
        "sacrifice" => new CreateSacrificeBuildingCommand(CreateAction, this, DefaultSound),
        _ => base.CreateEntityCommand(),
    };

    /// <summary>
    /// Only the two kinds of storage need a removal command of their own; other types use the one
    /// of the base class.
    /// </summary>
    public override AbstractCommand RemoveEntityCommand() => TypeText switch
    {
        "storage" => new RemoveStorageBuildingCommand(RemovalAction, this),
        "foodstorage" => new RemoveFoodStorageBuildingCommand(RemovalAction, this),
        _ => base.RemoveEntityCommand(),
    };

    /// <summary>
    /// Gives the first reason that forbids removal. A planned or started upgrade is checked before
    /// the type, so it blocks every kind of building.
    /// </summary>
    public virtual RemovableResult Removable()
    {
        if (IsUpgrading)
            return RemovableResult.UpgradeRunning;
        // When a guard fails, the switch falls through to Removable, so a production building
        // whose first slot is idle, or that has no slots, may go. A house counts as empty without
        // family info, or with neither employees nor a baby due, but at EvoLevel 1 it is reported
        // as NotEmpty even then. A gathering place may go only if another building has a gathering
        // module that isn't a RestingPlaceModule.
        return TypeText switch
        {
            "production" when Data.production_slots?.FirstOrDefault() is { } slot && (slot.Started || slot.Planned) => RemovableResult.ProductionRunning,
            "population" when !IsEmptyHouse() => RemovableResult.NotEmpty,
            "repair" when Data.repair_slots?.FirstOrDefault() is { } slot => Removable(slot),
            "sacrifice" when Data.sacrifice_current > 0 || Data.sacrifice_slots?.Exists(slot => slot.SacrificeId != null) == true => RemovableResult.SlotFilled,
            "eventbuilding" when Owner.GetModule<IEventBuildingModule>()?.IsEventRunning == true => RemovableResult.EventRunning,
            "gathering" when IsLastFire() => RemovableResult.Unremovable,
            _ => RemovableResult.Removable,
        };
    }

    /// <summary>Nobody sells another one.</summary>
    private bool IsLastFire() =>
        !Owner.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS).Any(other => other != Owner && other.GetModule<GatheringPlaceModule>() is not (null or RestingPlaceModule));

    /// <summary>
    /// Running work is reported before contents: a started slot that also holds equipment gives
    /// RepairingRunning, and SlotFilled appears only when the slot is idle.
    /// </summary>
    private static RemovableResult Removable(VORepairSlot slot) =>
        slot.Started || slot.Planned ? RemovableResult.RepairingRunning
        : slot.EquipmentSlots.Exists(place => place.Equipment != null) ? RemovableResult.SlotFilled
        : RemovableResult.Removable;

    /// <summary>A baby on the way lives there too. A new tribe must keep its first hut.</summary>
    private bool IsEmptyHouse() =>
        Data.FamilyInfo is not ({ Employees.Count: > 0 } or { BabyCompletionTime: not null }) && ServiceLocator.Get<IUserManager>().User.EvoLevel > 1;
}
