/*
 * Answers which chambers a cave can have and whether the player's level is enough for them, and
 * moves decorations and buildings between park and cave. Into the cave, a thing must pass MayEnter
 * before its move command runs. Out of the cave, Place starts a placement, and the command runs
 * only when the player submits it. Templates come from the ContainerFactory, caves and chambers
 * from the own park through ContainerModule.
 */
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Faith;

public class ContainerManager(IMessageBus bus, IFactoryManager factoryManager) : InitializableService(bus), IContainerManager
{
    public const string Cave = "container_cave";

    public override int PriorityNum => 3;

    /// <summary>
    /// Empty when the factory isn't registered, so the template lookups below give null instead of
    /// failing.
    /// </summary>
    public IEnumerable<VOContainerTemplate> ContainerTemplates => factoryManager.GetFactory<ContainerFactory>()?.Templates.GetTemplates() ?? [];

    private static int Level => ServiceLocator.Get<IUserManager>().User.EvoLevel;

    public bool ChamberUnlockable(IContainerChamberTemplate template) => Level >= template.MinEvoLevel;

    /// <summary>
    /// False for a container or chamber id that has no template.
    /// </summary>
    public bool ChamberUnlockable(VOContainer container, string chamberId) =>
        GetChamberTemplate(container.container_id, chamberId) is { } template && ChamberUnlockable(template);

    public List<IContainerChamberTemplate>? GetChamberTemplates(string containerId) => ContainerTemplates.FirstOrDefault(template => template.id == containerId)?.Chambers;

    public IContainerChamberTemplate? GetChamberTemplate(string containerId, string chamberId) => GetChamberTemplates(containerId)?.Find(chamber => chamber.Id == chamberId);

    public IContainerChamberTemplate? GetChamberTemplate(string containerId, ContainerChamberType type) => GetChamberTemplates(containerId)?.Find(chamber => chamber.Type == type);

    /// <summary>
    /// Needs both a cave of that kind in the own park and the level its template asks for; a level
    /// without a cave isn't enough.
    /// </summary>
    public bool ContainerUsable(string containerId) => ContainerModule.All.Any(cave => cave.Data.container_id == containerId && Level >= cave.Template.MinEvolevel);

    public bool ContainerHasChamber(string containerId, string chamberId) =>
        ContainerModule.All.Any(cave => cave.Data.container_id == containerId && cave.Data.Chambers.Exists(chamber => chamber.Id == chamberId));

    /// <summary>
    /// Does nothing, and tells nothing, when no cave in the own park has a storage for decorations.
    /// </summary>
    public void MoveDecoToCave(DecorationDataProvider parkDeco)
    {
        if (ContainerModule.FindChamber<DecoStorageChamberModule>() is { } chamber && MayEnter(parkDeco, chamber))
            new MoveDecoToContainerCommand(parkDeco, chamber).Execute();
    }

    public void MoveBuildingToCave(BuildingDataProvider parkBuilding)
    {
        if (ContainerModule.FindChamber<EventStorageChamberModule>() is { } chamber && MayEnter(parkBuilding, chamber))
            new MoveBuildingToContainerCommand(parkBuilding, chamber).Execute();
    }

    public void MoveDecoToPark(string decorationId, ContainerModule container)
    {
        // Stored things are matched by the plan of their template, not by their own id, and of
        // several with the same plan the first is taken. One whose template wasn't found can't be
        // taken out this way.
        if (container.Owner.GetModule<DecoStorageChamberModule>()?.Chamber.Decorations.Find(stored => stored.Template?.construction_plan_id == decorationId) is { } decoration)
            Place(decorationId, decoration, placed => new MoveChamberDecoToParkCommand(placed, container, decoration));
    }

    public void MoveBuildingToPark(string buildingId, ContainerModule container, MongoId? instanceId = null)
    {
        var buildings = container.Owner.GetModule<EventStorageChamberModule>()?.Chamber.Buildings;
        // Without an instance id the plan alone decides. With one, both must match, so a second
        // building of the same plan can be picked.
        if (buildings?.Find(stored => stored.Template?.construction_plan_id == buildingId && (instanceId?.Equals(stored.Id) ?? true)) is { } building)
        {
            var placed = Place(buildingId, building, entity => new MoveChamberBuildingToParkCommand(entity, container, building));
            // The placed building gets the last of its stored stages at once, while the player is
            // still placing it. Without stages, null is passed.
            placed.GetModule<UpgradeModule>()?.SetCurrentUpgradeState(building.Stages.LastOrDefault());
        }
    }

    protected override void InitializeSelf() => IsInitializedSelf = true;

    protected override void DeInitializeSelf()
    {
    }

    /// <summary>
    /// Starts the placement and returns its entity at once, before the player has decided. The
    /// command is made only on submit, since it needs the placed entity, so giving up runs no
    /// command and leaves the thing in the cave.
    /// </summary>
    private static GameEntity Place(string planId, IStoredObject stored, Func<ParkObjectDataProvider, CreateEntityCommand> makeCommand)
    {
        // The answer that tells its next present should find it where it is now.
        if (stored.Reward.next_rewards == null)
            ServiceLocator.Get<IBatchManager>().LazyBatch.Execute();

        var placement = new ConstructionPlacementInputMode(ServiceLocator.Get<IConstructionManager>(), planId, true, false) { IsFromCave = true };
        ServiceLocator.Get<IInputManager>().StartInputMode(placement);
        placement.OnSubmit += entity =>
        {
            var command = makeCommand(entity.GetModule<ParkObjectDataProvider>()!);
            // The thing keeps the id it had in the cave instead of getting a new one.
            command.NewId = stored.Id;
            command.Execute();
        };
        return placement.Entity;
    }

    /// <summary>
    /// Looks for the thing in the own park first and for a free slot second. A thing that is gone
    /// is refused silently; only a full storage brings up a message.
    /// </summary>
    private bool MayEnter(ParkObjectDataProvider thing, IStorageChamberModule chamber)
    {
        // What was only being placed is gone by the time the player has said yes.
        if (!ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntities().Contains(thing.Owner))
            return false;
        if (chamber.HasSlotAvailable(thing.Data.TemplateId))
            return true;

        _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get("popup_deco_slots_full_content"), Loca.Get("popup_deco_slots_full_title"), NotificationIcons.ERROR));
        return false;
    }
}
