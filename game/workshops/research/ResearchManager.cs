/*
 * Keeps the list of ideas from the service and the ids of those already found out, and answers
 * questions about both. The found ones come with the user data and grow through
 * ResearchFinishedMessage, which FinishResearchCommand publishes. Starting and cancelling go
 * through commands on the slot, so the running research is read from the building and not stored
 * here. The ideas are sorted once on arrival, and the level queries rely on that order.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

public partial class ResearchManager : InitializableService, IResearchManager
{
    /// <summary>
    /// Follows the idea's id in the name of its statistic. FinishResearchCommand counts under that
    /// name and the quests read it, so both must use this constant.
    /// </summary>
    public const string STAT_RESEARCHED = "_researched";

    private const int NoLevel = 9999;

    private readonly ResearchService _service;
    private readonly IProductManager _productManager;
    private List<VOResearch> _researches = [];
    private List<MongoId> _finishedResearches = [];

    public ResearchManager(IMessageBus bus, ResearchService service, IProductManager productManager, ITaskFactory taskFactory, IStatistics statistic, IGameConstants constants)
        : base(bus)
    {
        (_service, _productManager) = (service, productManager);
        taskFactory.AddTaskCreationHandler("research", (taskParams, _, active) => CreateTask(taskParams, active, statistic));
        taskFactory.AddTaskCreationHandler(WaitForEpochTask.TaskType, WaitForEpochTask.Handler(constants));
        // A missing list is created in the user data as well, and no copy is made here.
        _ = bus.Subscribe<UserDataReceivedMessage>(message => _finishedResearches = message.UserData.FinishedResearch ??= []);
        _ = bus.Subscribe<ResearchFinishedMessage>(OnResearchFinished);
    }

    public override int PriorityNum => 3;

    public override InitPriority Priority => InitPriority.PreInit;

    /// <summary>
    /// A research that is only planned doesn't count, since GetCurrentResearch looks for a started
    /// slot.
    /// </summary>
    public virtual bool IsResearching => GetCurrentResearch() != null;

    /// <summary>Where the own tribe thinks; none while it has no such place.</summary>
    public static BuildingDataProvider? ResearchBuilding => ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS)
        .Select(entity => entity.GetModule<BuildingDataProvider>()).FirstOrDefault(building => building?.BuildingType == BuildingType.RESEARCH);

    /// <summary>
    /// OnResearches links the materials through the product manager, which therefore has to be
    /// ready first.
    /// </summary>
    protected override IEnumerable<IInitializable> Dependencies => [_productManager];

    /// <summary>
    /// Null for an unknown id, and for any id until the ideas have arrived.
    /// </summary>
    public virtual IResearch? GetResearch(string researchId) => _researches.Find(research => research.Id == researchId);

    public virtual IEnumerable<ProductCount> GetMissingProducts(IResearch research) => _productManager.GetMissingProducts(research.ProductSources.Times(1));

    public virtual IEnumerable<IResearch> GetResearchesForBuilding(string buildingTemplateId) => _researches.Where(research => research.BuildingId == buildingTemplateId);

    public virtual IEnumerable<IResearch> GetResearchesForBuildingAndEvoLevel(string buildingTemplateId, int evoLevel) =>
        GetResearchesForBuilding(buildingTemplateId).Where(research => research.EvoLevel == evoLevel);

    /// <summary>
    /// An idea counts if at least one of its rewards names the object under "object_id"; rewards
    /// without parameters are passed over.
    /// </summary>
    public virtual IEnumerable<IResearch> GetRequiredResearchesForConstruction(string id) =>
        _researches.Where(research => research.Rewards.Any(reward => reward.Params?.GetValueOrDefault("object_id") == id));

    public virtual bool IsResearchFinished(string researchId) => _finishedResearches.Exists(id => id == researchId);

    /// <summary>
    /// Takes the last idea in the sorted list: levels 1, 2, 2, 4 give 4, and the minimum below
    /// takes the first, 1.
    /// </summary>
    public virtual int GetMaxEvoLevelForBuilding(string buildingTemplateId) => GetResearchesForBuilding(buildingTemplateId).LastOrDefault()?.EvoLevel ?? 0;

    public virtual int GetMinEvoLevelForBuilding(string buildingTemplateId) => GetResearchesForBuilding(buildingTemplateId).FirstOrDefault()?.EvoLevel ?? NoLevel;

    /// <summary>
    /// Null as well when the building or its slot list is missing.
    /// </summary>
    public virtual VOResearchSlot? GetCurrentResearch() => ResearchBuilding?.Data.research_slots?.Find(slot => slot.Started);

    public virtual void OpenResearchWindow()
    {
        if (ResearchBuilding is { HasResearch: false } building)
            new ResearchWindowAction(building).Open(this);
    }

    public virtual void StartResearch(IResearchSlot slot, GameEntity building)
    {
        // Without a planned idea there is nothing to start.
        if (slot.Research is not { } research)
            return;
        // MayStart and Commands are delegates, so they see the slot as it is when they are called.
        // If the player has started or swapped the idea in the meantime, MayStart is false.
        new StartWithCosts
        {
            Name = "research",
            ObjectType = WorkingPlaceType.RESEARCH_SLOT.TypeString,
            ObjectId = research.Id,
            Needs = research.ProductSources.Times(1),
            MayStart = () => !slot.Started && slot.Research == research,
            Commands = () => [new StartResearchCommand(slot, research, building)],
        }.AskInTurn(Loca.Get("popup_buy_missing_resources_research"));
    }

    /// <summary>
    /// The command is passed as a factory, so it comes into being only when the slot's Cancel asks
    /// for it.
    /// </summary>
    public virtual void CancelResearch(IResearchSlot slot, GameEntity building, bool showConfirmation) =>
        slot.Cancel(showConfirmation, () => new CancelResearchCommand(slot, building));

    /// <summary>
    /// The answer arrives by callback, and only OnResearches marks the service as initialized; an
    /// error is logged.
    /// </summary>
    protected override void InitializeSelf() =>
        _service.getResearches.Call(OnResearches, error => Logger.Log("[Research]Error during getResearches: " + error.message, LogLevel.Error));

    protected override void DeInitializeSelf()
    {
    }

    private void OnResearches(List<VOResearch> researches)
    {
        // The order by level is what the minimum, the maximum and the filtered lists build on.
        // OrderBy is stable, so ideas of one level keep the order in which they came.
        _researches = [.. researches.OrderBy(research => research.EvoLevel)];
        // Fills in the products behind the ids before anyone is told that the service is ready.
        _researches.ForEach(research => research.Sources.Link(_productManager));
        IsInitializedSelf = true;
    }

    private void OnResearchFinished(ResearchFinishedMessage message)
    {
        // A repeated message for a known idea ends here, so the id isn't added twice and the popup
        // isn't shown again.
        if (IsResearchFinished(message.ResearchId))
            return;
        // Added before the popup is published, so whoever reacts to that already finds the idea
        // finished.
        _finishedResearches.Add(message.ResearchId);
        var name = Loca.Get("research_" + message.ResearchId + "_name");
        _bus.Publish(new ShowPopupMessage(this, typeof(ResearchFinishedNotification), [new NotificationButton(Loca.Get("alert_button_ok"), null)], new ResearchFinishedNotificationData
        {
            Title = Loca.Get("research_finished_title", "research", name),
            Content = VOResearch.WithBonus(Loca.Get("research_finished_content", "research", name), GetResearch(message.ResearchId)),
            Icon = message.ResearchId,
        }));
    }
}
