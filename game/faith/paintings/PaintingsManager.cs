/*
 * Looks after the painting templates and the player's paintings, and puts parts on the wall.
 * InitializeSelf takes the templates from the product catalogue; the player's own state lives in
 * the chamber and is read through PaintingsChamber. A part arrives either from a box, through
 * AddPartToPaintingCommand, or by purchase, through the overload that takes only a part id. Both
 * ways end in PutInPlace, which marks the part and grants the rewards of a finished painting.
 */
using System.Globalization;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Faith;

public partial class PaintingsManager : InitializableService, IPaintingsManager
{
    private readonly IProductManager _productManager;
    private readonly IRewardManager _rewardManager;
    private List<VOPaintingTemplate> _templates = [];
    private VOPaintingsChamber? _chamber;

    public PaintingsManager(IMessageBus bus, IProductManager productManager, IRewardManager rewardManager, IStatistics statistics)
        : base(bus)
    {
        _productManager = productManager;
        _rewardManager = rewardManager;
        // Registered in the constructor, so rewards can arrive before the cave is there; OpenBoxes
        // holds them back. The statistic rises by 1 per reward, whatever the amount.
        rewardManager.AddRewardHandler(RewardType.PaintingBox, reward =>
        {
            OpenBoxes(reward["painting_box_id"], int.Parse(reward["amount"], CultureInfo.InvariantCulture));
            statistics.IncrementStat(reward["painting_box_id"] + StatisticTypes.TYPE_COLLECT, 1);
        });
    }

    public override int PriorityNum => 3;

    public override InitPriority Priority => InitPriority.PreInit;

    // Remembered for the time of a visit, when the own cave isn't there to be asked.
    public VOPaintingsChamber? PaintingsChamber => _chamber = ContainerModule.FindChamber<PaintingsChamberModule>()?.Chamber ?? _chamber;

    /// <summary>
    /// InitializeSelf reads the catalogue, so the product manager has to be ready first. The cast
    /// fails if the manager passed in isn't IInitializable.
    /// </summary>
    protected override IEnumerable<IInitializable> Dependencies => [(IInitializable)_productManager];

    /// <summary>
    /// Each theme once, in enum order. At level 4, a theme whose paintings begin at level 5 is left
    /// out.
    /// </summary>
    public IEnumerable<PaintingThemes> GetAllowedThemes()
    {
        var level = ServiceLocator.Get<IUserManager>().User.EvoLevel;
        return [.. _templates.Where(template => template.EvoLevel <= level).Select(template => template.Theme).Distinct().Order()];
    }

    public List<VOPaintingTemplate> GetPaintingTemplates() => _templates;

    public List<VOPaintingTemplate> GetPaintingTemplates(PaintingThemes theme) => _templates.FindAll(template => template.Theme == theme);

    public VOPaintingTemplate? GetPaintingTemplate(string paintingId) => _templates.Find(template => template.Id == paintingId);

    public List<VOPainting> GetUserPaintings() => PaintingsChamber?.Paintings ?? [];

    /// <summary>
    /// A painting without a known template belongs to no theme and is left out.
    /// </summary>
    public List<VOPainting> GetUserPaintings(PaintingThemes theme) => GetUserPaintings().FindAll(painting => GetPaintingTemplate(painting.Id)?.Theme == theme);

    public VOPainting? GetUserPainting(string paintingId) => GetUserPaintings().Find(painting => painting.Id == paintingId);

    /// <summary>
    /// Part ids must be unique across paintings, as the first match wins.
    /// </summary>
    public VOPaintingTemplate? GetPaintingTemplateForPart(string partId) => _templates.Find(template => template.Parts.Exists(part => part.Id == partId));

    public VOPaintingPartTemplate? GetPartTemplate(string partId) => GetPaintingTemplateForPart(partId)?.Parts.Find(part => part.Id == partId);

    /// <summary>
    /// False as well for an unknown part or a painting the player doesn't have: the comparison with
    /// null fails.
    /// </summary>
    public bool PartUsable(string partId) => FindPainting(partId)?.GetPart(partId)?.AlreadyAdded == false;

    public void AddPaintingPartToPainting(string paintingBoxId, string partId)
    {
        // These two checks are what make the forced non-null values below hold: a usable part has
        // a painting, and a found box has a chamber.
        if (PartUsable(partId) && FindBox(paintingBoxId, partId) != null)
            new AddPartToPaintingCommand(FindPainting(partId)!, paintingBoxId, partId, PaintingsChamber!).Execute();
    }

    /// <summary>
    /// Does nothing if the player lacks the painting. If the part is already on the wall,
    /// PutInPlace changes nothing but both messages still go out.
    /// </summary>
    public void AddPaintingPartToPainting(string partId)
    {
        if (FindPainting(partId) is not { } painting)
            return;

        PutInPlace(painting, GetPaintingTemplate(painting.Id)!, partId, _rewardManager);
        _bus.Publish(new ShowPaintingMessage(this, painting.Id));
        _bus.Publish(new ShowPartAddedEffectMessage(this, painting.Id, partId, new(0.5f)));
    }

    /// <summary>
    /// Build has no entry of its own and gets white.
    /// </summary>
    public Color GetThemeColor(PaintingThemes theme) => theme switch
    {
        PaintingThemes.Farm => Color.Of(0.545f, 0.882f, 0.243f),
        PaintingThemes.Hunt => Color.Of(0.203f, 0.917f, 1),
        PaintingThemes.Pray => Color.Of(0.635f, 0.368f, 1),
        PaintingThemes.Art => Color.Of(1, 0.67f, 0.109f),
        _ => Color.White,
    };

    /// <summary>The last part brings the painting's rewards; the wall shows them when the part has appeared.</summary>
    internal static void PutInPlace(VOPainting painting, VOPaintingTemplate template, string partId, IRewardManager rewards)
    {
        // Stops a repeated part from granting the rewards of a finished painting a second time.
        if (painting.GetPart(partId) is not { AlreadyAdded: false } part)
            return;

        // Marked before IsComplete is asked, so that the check sees the part in place.
        part.AlreadyAdded = part.PendingActivation = true;
        if (!painting.IsComplete(template))
            return;

        painting.IsCelebrationDue = true;
        // Granted now, without waiting for the wall to show the part.
        rewards.GrantRewards(template.Rewards);
    }

    protected override void InitializeSelf()
    {
        var catalogue = _productManager.GetProductsResponse();
        _templates = catalogue?.Paintings ?? [];
        // The list lives on in _templates; only the catalogue lets go of it.
        catalogue?.Paintings = null;
        foreach (var theme in Enum.GetValues<PaintingThemes>())
        {
            // Counts from 0 within each theme, in catalogue order.
            foreach (var (index, template) in GetPaintingTemplates(theme).Index())
                template.PaintingIndex = index;
            ServiceLocator.Get<CavePartsRepository>().LoadTheme(theme);
        }
        // Opening boxes reads _boxTemplates, which GetExtensionData fills, so the handler is
        // registered before that.
        _productManager.RegisterProductInfoHandler(this);
        OpenPendingBoxes();
        // The chamber may be missing at start, so waiting boxes get another try whenever a park is
        // complete.
        AddSubscribtionForCleanup(_bus.Subscribe<CompleteParkHandledMessage>(_ => OpenPendingBoxes()));
        IsInitializedSelf = true;
    }

    protected override void DeInitializeSelf()
    {
        // Otherwise PaintingsChamber would go on answering with the old cave while no new one is
        // found.
        _chamber = null;
        _earnedEarly.Clear();
    }

    /// <summary>
    /// Null for an unknown part, and for a painting the player doesn't have.
    /// </summary>
    private VOPainting? FindPainting(string partId) => GetPaintingTemplateForPart(partId) is { } template ? GetUserPainting(template.Id) : null;
}
