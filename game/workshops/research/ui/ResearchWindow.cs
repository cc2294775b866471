/*
 * Lists the ideas of a building as cards and carries out what the player does with them.
 * RefreshWork fills the swipe list, and FocusWork then turns to the idea that matters most. The
 * click handlers find their card from the clicked control, check its state and pass the work on to
 * commands, the research manager or the building's research module. All of them work with the
 * building's first research slot or with the slot that holds the card's idea.
 */
using Engine;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Workshops;

/// <summary>All ideas, in the order of their levels.</summary>
public class ResearchWindow : BuildingWindow<ResearchWindowAction>
{
    public SceneObject ResearchView = null!;
    public SwipeListConfig SwipeListConfig = null!;

    private SwipeListContentProvider<ResearchSlotViewModel, IResearch>? _cards;

    protected override SceneObject WorkView => ResearchView;

    protected override bool OpensAtUpgrade => _windowAction!.WindowState == ResearchWindowState.Upgrade;

    /// <summary>
    /// Research is named before prayer if both should hold; None leaves the upgrade free.
    /// </summary>
    protected override UpgradeView.LockedReason LockedReason =>
        Building.HasResearch ? UpgradeView.LockedReason.Research : Building.IsPraying ? UpgradeView.LockedReason.Pray : UpgradeView.LockedReason.None;

    private static IResearchManager Researches => ServiceLocator.Get<IResearchManager>();

    private VOResearchSlot Slot => Building.Data.research_slots![0];

    /// <summary>
    /// A click on the card itself starts an idea only when its materials are there; the start
    /// button also accepts missing ones.
    /// </summary>
    public void OnSlotClicked(SceneObject control)
    {
        if (Card(control).SlotState == ResearchSlotState.Startable)
            OnStartResearch(control);
    }

    public void OnStartResearch(SceneObject control)
    {
        // The state is derived anew, as the card's own may date from its last tick.
        if (Card(control).Research is not { } research || Building.IsUpgrading
            || research.StateIn(Building) is not (ResearchSlotState.Startable or ResearchSlotState.MaterialMissing))
            return;

        // Planning comes first and happens even when materials are missing. If 2 of 3 pieces are
        // in stock, the idea stays planned and the start is left for later; if nothing is missing,
        // it starts at once.
        new PlanResearchCommand(Slot, research, Building.Owner).Execute();
        if (!Researches.GetMissingProducts(research).Any())
            Researches.StartResearch(Slot, Building.Owner);
        CloseTowardsBuilding();
    }

    public void OnShowFirst(SceneObject control)
    {
        // MissingIdea is null unless another idea has to come first, and then the list stays where
        // it is.
        if (Card(control).MissingIdea is { } first)
            _cards!.JumpToItem(research => research.Id == first);
    }

    /// <summary>
    /// Only the OK button cancels; until then nothing has changed.
    /// </summary>
    public void OnCancelResearch() => _bus.Publish<ShowPopupMessage>(new ShowTextMessage(
        this, Loca.Get("popup_cancel_research_content"), Loca.Get("popup_cancel_research_title"), NotificationIcons.TRASH, [new NotificationButton(Loca.Get("alert_button_ok"), _ =>
        {
            Researches.CancelResearch(Slot, Building.Owner, false);
            RefreshCards();
        })]));

    /// <summary>Costs nothing, so no card offers it.</summary>
    public void OnAccelerateProduction(SceneObject control)
    {
        // Lets only started work with time left, or with no completion time yet, be bought.
        if (Card(control).ResearchSlot is not { } slot || !slot.HasWorkLeft())
            return;
        slot.Planned = false;
        // RefreshCards is handed over as a callback instead of being called here.
        new FinishResearchRequest(slot.GetAcceleratePrice(ServiceLocator.Get<IPaymentManager>().GetBuyOption(FinishResearchRequest.BUY_OPTION)), slot).Buy(RefreshCards);
    }

    public void OnResearchFinished(SceneObject control)
    {
        // A card whose idea is in no slot has nothing to collect.
        if (Card(control).ResearchSlot is not { } slot)
            return;
        Building.Owner.GetModule<ResearchEntityModule>()!.Finish(slot.Id);
        RefreshCards();
    }

    protected override void RefreshWork()
    {
        // The provider is made once and kept for later refreshes. Cards that are reset get a null
        // idea, which hides them.
        _cards ??= new(SwipeListConfig) { UpdateDelegate = (card, research, _) => card.Show(research, Building), ResetDelegate = (card, _) => card.Show(null, Building) };
        _cards.UpdateData(Researches.GetResearchesForBuilding(Building.Template.id));
        SwipeListConfig.UpdateDataProvider(_cards);
    }

    /// <summary>
    /// An idea named by the action comes first, then the story's, then the first unfinished one. An
    /// id that the manager doesn't know leaves the list where it is. RefreshWork must have run
    /// before, since it creates the cards.
    /// </summary>
    protected override void FocusWork()
    {
        var id = _windowAction!.ResearchId ?? FindWantedByStory() ?? FindNextIdea();
        if (id != null && Researches.GetResearch(id) is { } wanted)
            _cards!.JumpToItem(research => research == wanted);
    }

    private static ResearchSlotViewModel Card(SceneObject control) => control.GetAbove<ResearchSlotViewModel>()!;

    /// <summary>The first idea that a quest asks for, or that its building needs. Several quests are under way at a time.</summary>
    private static string? FindWantedByStory() => ServiceLocator.Get<IStoryTaskManager>().GetEpochs().Find(epoch => epoch.IsUnderWay)?.WithParts()
        .Where(part => part.IsUnderWay).Select(part => FindWantedBy(part.TaskTemplate)).FirstOrDefault(idea => idea != null);

    /// <summary>
    /// A research quest names its idea directly. A build quest leads from its template to the
    /// construction plan and on to the first required idea that is unfinished. Null, as for other
    /// types or when the needed ideas are all known, lets the search move on to the next part.
    /// </summary>
    private static string? FindWantedBy(IStoryTask? quest) => quest?.Type switch
    {
        "research" => quest.Params.GetValueOrDefault("research_id"),
        "build" when quest.Params.TryGetValue("object_id", out var template) =>
            Researches.GetRequiredResearchesForConstruction(ServiceLocator.Get<IFactoryManager>().GetPlanIdForTemplateId(template))
                .FirstOrDefault(research => !Researches.IsResearchFinished(research.Id))?.Id.Value,
        _ => null,
    };

    /// <summary>
    /// Null when the building's ideas are all finished.
    /// </summary>
    private string? FindNextIdea() => Researches.GetResearchesForBuilding(Building.Template.id).FirstOrDefault(research => !Researches.IsResearchFinished(research.Id))?.Id.Value;

    /// <summary>
    /// Redraws the existing cards without reloading the list; does nothing before the first
    /// RefreshWork.
    /// </summary>
    private void RefreshCards() => _cards?.GetComponents().ForEach(card => card.Refresh());
}
