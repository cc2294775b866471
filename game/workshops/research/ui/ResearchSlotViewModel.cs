/*
 * Draws one idea of the research window and keeps it up to date. Show sets idea and building, and
 * Refresh then fills the whole card. Each timer tick repeats only UpdateInfos, which derives the
 * state anew and switches buttons, marks and texts by it. The state is kept in SlotState, which
 * MissingIdea and the window's click handlers read.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Ui;
using static Tuppets.Workshops.ResearchSlotState;

namespace Tuppets.Workshops;

/// <summary>The card of an idea.</summary>
public class ResearchSlotViewModel : ViewModelBehavior
{
    public Label TitleLabel = null!, DescriptionLabel = null!, TimeLabel = null!, LockedInfo = null!;
    public SceneObject IsLocked = null!, OverlayImage = null!, TimeIcon = null!, FinishedCheckMark = null!;
    public SceneObject StartButton = null!, CancelResearch = null!, CollectButton = null!, ShowFirst = null!;
    public Button SlotButton = null!;
    public Picture ResearchIcon = null!;
    public ProductRow FromProductsList = null!;
    public NeededFoodRessource NeededFood = null!;
    public ListConfig ResearchPrerequisitesList = null!;

    private BuildingDataProvider _building = null!;

    /// <summary>None: the card is empty.</summary>
    public IResearch? Research { get; private set; }

    public ResearchSlotState SlotState { get; private set; }

    /// <summary>The one that holds this idea, or none.</summary>
    public IResearchSlot? ResearchSlot => Research?.SlotIn(_building);

    public string ResearchId => Research?.Id.Value ?? "";

    /// <summary>The idea that has to come first; none while the card waits for anything else.</summary>
    public string? MissingIdea => SlotState == PrerequisitesNotMet && Research is { } research && research.IsInReach()
        ? research.PrerequisiteIdentifiers.Find(id => !ServiceLocator.Get<IResearchManager>().IsResearchFinished(id))?.Value
        : null;

    /// <summary>
    /// Both fields are set before Refresh, because the state is looked up in the building. A null
    /// idea hides the card.
    /// </summary>
    public void Show(IResearch? research, BuildingDataProvider building)
    {
        (Research, _building) = (research, building);
        Refresh();
    }

    /// <summary>
    /// Also redraws names, prerequisites and products, which the timer leaves alone; call it after
    /// an idea was started, cancelled or collected.
    /// </summary>
    public void Refresh()
    {
        Object.SetActive(Research != null);
        if (Research is not { } research)
            return;
        Object.Name = research.Id;
        TitleLabel.Text = NameOf(research.Id);
        DescriptionLabel.Text = VOResearch.WithBonus(Loca.Get("research_" + research.Id + "_description"), research);
        ResearchIcon.Sprite = VOResearch.GetIcon(research.Id);
        new ListProvider<MongoId, ResearchPrerequisite>(ResearchPrerequisitesList) { UpdateDelegate = (row, id) => row.ResearchName = NameOf(id) }
            .UpdateData(research.PrerequisiteIdentifiers);
        UpdateProducts(research);
        UpdateInfos(research);
    }

    protected override void Init() => StartTimer(1);

    protected override void OnTimerTick()
    {
        // An empty card has no state to derive, so the tick passes it by.
        if (Research is { } research)
            UpdateInfos(research);
    }

    private static string NameOf(string id) => Loca.Get("research_" + id + "_name");

    private void UpdateProducts(IResearch research)
    {
        var slot = ResearchSlot;
        FromProductsList.ShowNeeds(research.ProductSources.Times(1));
        // Without a slot the tiles stay as ShowNeeds made them, and the empty list keeps slot from
        // being dereferenced. With one, the player's own count is hidden, and the highlight
        // remains only until the materials are spent.
        foreach (var tile in slot == null ? [] : FromProductsList.Tiles)
        {
            (tile.ShowUserCount, tile.HighlightValidCount) = (false, slot!.AwaitsStart());
            tile.Refresh();
        }

        NeededFood.Show(research.NeededFood);
    }

    private void UpdateInfos(IResearch research)
    {
        // SlotState must be set first: MissingIdea and GetLockedInfo read it further down and
        // would otherwise answer for the previous state.
        var state = SlotState = research.StateIn(_building);
        // Finished covers two cases: an idea whose time is up still sits in a slot and can be
        // collected, while one that is known and in no slot gets only the check mark.
        var awaitsPlayer = state == Finished && ResearchSlot != null;
        OverlayImage.SetActive(state is Researching or PrerequisitesNotMet or OtherResearchRunning);
        TimeIcon.SetActive(state is Startable or OtherResearchRunning);
        StartButton.SetActive(state is Startable or MaterialMissing);
        CancelResearch.SetActive(state is Planned or WorkerMissing);
        CollectButton.SetActive(awaitsPlayer);
        // Stays hidden when the tribe's level is too low, since MissingIdea is null then.
        ShowFirst.SetActive(MissingIdea != null);
        SlotButton.Interactable = state is Startable or MaterialMissing or Planned;
        IsLocked.SetActive(state == PrerequisitesNotMet);
        FromProductsList.Object.SetActive(state != Finished);
        FinishedCheckMark.SetActive(state == Finished);
        LockedInfo.Text = GetLockedInfo(research);
        LockedInfo.Object.Parent!.SetActive(LockedInfo.Text.Length > 0);
        // Researching comes only from a slot with a completion time, so both can be dereferenced.
        // Startable and OtherResearchRunning fall through to the full duration of the idea.
        TimeLabel.Text = state switch
        {
            Researching => Loca.Get("research_state_researching", "time", DateUtils.timeString(ResearchSlot!.CompletionTime!.GetRemainingSeconds())),
            Finished => Loca.Get("research_state_done"),
            MaterialMissing or Planned => Loca.Get("research_state_missing_resources"),
            WorkerMissing => Loca.Get("research_state_missing_worker"),
            PrerequisitesNotMet => Loca.Get("research_state_prerequisites_not_met"),
            _ => DateUtils.timeString(research.Duration),
        };
    }

    /// <summary>
    /// The tribe's level outweighs a busy building: for an idea of level 5 and a tribe at level 3,
    /// OtherResearchRunning skips the first arm and ends at the level text with 5. For
    /// PrerequisitesNotMet, the third arm is reached only when the level is too low, because within
    /// reach there is a missing idea to name.
    /// </summary>
    private string GetLockedInfo(IResearch research) => SlotState switch
    {
        OtherResearchRunning when research.IsInReach() => _building.IsPraying ? Loca.Get("research_praying_running") : Loca.Get("research_other_research_running"),
        PrerequisitesNotMet when MissingIdea is { } first => NeededResearch.Describe(first),
        OtherResearchRunning or PrerequisitesNotMet => $"{Loca.Get("construction_plan_needs_evo")} {research.EvoLevel}",
        _ => "",
    };
}
