using Tuppets.Animals;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Tools;

/// <summary>Taps the arrow of each quest when it begins, and holds what is then shown against the places where the quest gets done.</summary>
internal sealed class QuestArrows(PlayedGame game)
{
    public const string Basket = "the basket";

    private static readonly Dictionary<string, string[]> _signs = new()
    {
        ["collectProduct"] = ["field", "patch"],
        ["fillFood"] = ["food bar"],
        ["birthBaby"] = ["hut", "home"],
        ["expand"] = ["tower", "shrine"],
    };

    // What they ask for has to be there first.
    private static readonly string[] _steps = ["equip", "collectProduct", "animalEnterEnclosure"];

    private readonly Dictionary<string, Trail> _trails = [];
    private int _errands;

    /// <summary>Hears of each quest whose arrow leads elsewhere.</summary>
    public Action<string>? TellAstray { get; init; }

    /// <summary>Where the player was busy at the end of the last visit: what that has done is seen on the next.</summary>
    public string? LastPlace { get; set; }

    private IFactoryManager Factories => game.Get<IFactoryManager>();

    /// <summary>By kind: a site is the way to what will stand there.</summary>
    public static string PlaceOf(GameEntity thing) => thing.GetModule<ParkObjectDataProvider>() switch
    {
        AnimalDataProvider animal => (animal.Data.InEnclosure ? "a penned " : "a free ") + animal.Template.id,
        ConstructionDataProvider site => ServiceLocator.Get<IFactoryManager>().GetConstructionPlanResult(site.Template)!.id,
        BuildingDataProvider { Data.extension_id: { } land } => $"the way to {land}",
        FieldDataProvider => "a field",
        { } other => other.Template.id,
        _ => thing.Renderer.SpriteName,
    };

    /// <param name="place">Where the player was busy last.</param>
    /// <param name="errands">How many times there or elsewhere.</param>
    public void Follow(IEnumerable<VOUserStoryTask> quests, string? place, int errands)
    {
        place ??= LastPlace;
        var isNew = errands != _errands;
        _errands = errands;
        foreach (var quest in quests.Where(quest => quest is { Active: true, IsShown: true, Tasks: null or [], TaskEvaluator: not null }).ToArray())
        {
            var progress = quest.IsFinished ? 1 : quest.TaskEvaluator?.ProgressPercent ?? 0;
            if (!_trails.TryGetValue(quest.StoryTaskId, out var trail))
            {
                if (!quest.IsFinished)
                    _trails[quest.StoryTaskId] = new Trail(quest.TaskEvaluator!.Action == null ? null : Tap(quest)) { Progress = progress };
                continue;
            }
            if (trail.IsClosed)
                continue;
            if (progress > trail.Progress && place != null)
                trail.Shares[place] = trail.Shares.GetValueOrDefault(place) + progress - trail.Progress;
            // What the arrow showed was the step before, such as new land.
            else if (isNew && place != null && place == trail.Shown && _steps.Contains(quest.TaskTemplate!.Type))
                trail.Shown = Tap(quest);
            trail.Progress = progress;
            if (!quest.IsFinished)
                continue;
            trail.IsClosed = true;
            var places = trail.Shares.OrderByDescending(share => share.Value).Select(share => share.Key).ToArray();
            if (trail.Shown == null ? !IsNamed(quest.TaskTemplate!) : places.FirstOrDefault() != trail.Shown && !IsMeant(quest.TaskTemplate!, trail.Shown, places))
                TellAstray?.Invoke($"{quest.StoryTaskId}, \"{quest.TaskTemplate!.Title}\", shows {trail.Shown ?? "no arrow"} and gets done at {string.Join(", ", places)}");
        }
    }

    // All the fur may have come from free rabbits, and the quest is about free bears all the same.
    private static bool IsMeant(IStoryTask quest, string shown, string[] places) =>
        quest.Params.TryGetValue("animal_id", out var animal) && shown.EndsWith(" " + animal, StringComparison.Ordinal)
        && Array.Exists(places, place => place.StartsWith(shown[..^animal.Length], StringComparison.Ordinal));

    // Without an arrow the title has to say it.
    private static bool IsNamed(IStoryTask quest) => _signs[quest.Type].Any(sign => quest.Title.Contains(sign, StringComparison.OrdinalIgnoreCase));

    // A popup can come between the tap and what it shows.
    private string Tap(VOUserStoryTask quest) => TapOnce(quest) ?? TapOnce(quest) ?? "nothing";

    private string? TapOnce(VOUserStoryTask quest)
    {
        new Hands(game).Tidy();
        var row = game.World.Scenes.FindAll<ActiveStoryTaskViewModel>().Find(row => row.StoryTask == quest) ?? throw game.Failure($"The list doesn't show {quest.StoryTaskId}.");
        if (!row.IsOpen)
        {
            game.Tap(row.Icon.Object);
            game.Wait(0.5f);
        }
        var bus = game.Get<IMessageBus>();
        string? place = null;
        GameEntity? thing = null;
        using (bus.Subscribe<FocusMessage>(look => thing = At(look.Cell)))
        using (bus.Subscribe<ShowEntityHighlightArrowsMessage>(arrows => thing = arrows.GoodEntities.FirstOrDefault() ?? thing))
        using (bus.Subscribe<WarehouseOpenMessage>(_ => place = Basket))
        using (bus.Subscribe<Navigate>(window => place = BehindWindow(window.WindowAction) ?? place))
        {
            game.Tap(row.Link!);
            game.Wait(0.6f);
        }
        place ??= thing == null ? null : PlaceOf(thing) + (game.Within(3, () => game.HasPopup || game.CanTap(thing)) ? "" : " that can't be tapped");
        new Hands(game).Tidy();
        return place;
    }

    private string? BehindWindow(BaseWindowAction? action) => action switch
    {
        ConstructionWindowAction window => Factories.GetConstructionPlanResult(game.Get<IConstructionManager>().GetPlan(window.SelectedPlan)!)!.id,
        BuildingWindowAction window => PlaceOf(window.BuildingData.Owner),
        UpgradeWindowAction window => PlaceOf(window.BuildingData.Owner),
        _ => null,
    };

    private GameEntity? At(Cell cell) =>
        game.Entities.FirstOrDefault(thing => thing.GetModule<ParkObjectDataProvider>() != null && (thing.Spatial.CenterCell == cell || thing.Spatial.Cell == cell));

    private sealed class Trail(string? shown)
    {
        public string? Shown { get; set; } = shown;

        /// <summary>How much of the quest was done where.</summary>
        public Dictionary<string, float> Shares { get; } = [];

        public float Progress { get; set; }

        public bool IsClosed { get; set; }
    }
}
