/*
 * Draws the card of one construction plan each time Plan is set, or a placeholder when it is null.
 * Refresh fills in texts and needs, then ShowState uses BuiltObjects and NeededResearch to choose
 * between the select button and the locked overlay. IsBuilt doesn't redraw anything by itself, so
 * it has to be set before Plan.
 */
using Engine;
using Tuppets.App;
using Tuppets.Items;
using Tuppets.Workshops;

namespace Tuppets.Buildings;

/// <summary>The card of a plan: what it takes, and its button or the reason why there is none.</summary>
public class ConstructionPlanViewModel : Component
{
    public SceneObject Placeholder = null!;
    public SceneObject LockedOverlay = null!;
    public Picture ConstructionImage = null!;
    public new Label Name = null!;
    public Label Description = null!;
    public Label TimeLabel = null!;
    public SceneObject IsBuiltWidget = null!;
    public SceneObject IsLockedWidget = null!;
    public ProductRow Materials = null!;
    public ToolRow ToolsList = null!;
    public NeededFoodRessource NeededFood = null!;
    public SceneObject SelectButton = null!;
    public Label SlotLockedText = null!;
    public SceneObject CultplaceLink = null!;

    [NotCopied]
    public IConstructionPlan? Plan
    {
        get;
        set
        {
            field = value;
            // Runs on every assignment, even of the same plan, so setting it again picks up
            // changed counts.
            Refresh();
        }
    }

    [NotCopied]
    public bool IsBuilt { get; set; }

    public string PlanId => Plan?.Id ?? "";

    /// <summary>The idea that the plan waits for; none if it waits for something else.</summary>
    private IResearch? Research => Plan?.IsUnlocked() == false ? NeededResearch.For(PlanId) : null;

    public int GetBuildsCurrent() => BuiltObjects.Count(PlanId);

    public int GetBuildsMax() => Plan?.MaxCount ?? -1;

    public void Refresh()
    {
        Placeholder.SetActive(Plan == null);
        if (Plan is not { } plan)
        {
            // ShowState isn't reached without a plan, so what it would switch is turned off here.
            SelectButton.SetActive(false);
            CultplaceLink.SetActive(false);
            return;
        }
        Name.Text = VOConstructionPlan.GetName(PlanId);
        Description.Text = Loca.Get("construction_plan_" + PlanId + "_info_text");
        ConstructionImage.Sprite = VOConstructionPlan.GetIcon(PlanId, true);
        TimeLabel.Text = DateUtils.timeSpanString(plan.ConstructionTime, false);
        IsBuiltWidget.SetActive(IsBuilt);
        // An empty list is accepted, but a missing one counts as a configuration error and throws.
        var resources = plan.Resources ?? throw new ConfigMissingException($"Resources for plan '{Name.Text}' is missing");
        Materials.ShowNeeds(resources.Select(resource => (resource.ProductId, resource.Count)));
        ToolsList.Show(plan.ActivityTypes);
        NeededFood.Show(plan.NeededFood);
        ShowState(plan);
    }

    public void LockedResearchClicked()
    {
        // Looked up again at the click: if the plan has been unlocked since the card was drawn,
        // nothing opens.
        if (Research is { } research)
            NeededResearch.Show(research.Id, this);
    }

    private void ShowState(IConstructionPlan plan)
    {
        var (current, max) = (GetBuildsCurrent(), GetBuildsMax());
        var isAtLimit = BuiltObjects.IsAtLimit(plan);
        var isUnlocked = plan.IsUnlocked();
        var mayBuild = BuiltObjects.MayBuild(plan);
        // At the limit, research would no longer help, so neither its text nor the link to it
        // appears.
        var research = isAtLimit ? null : Research;
        SelectButton.SetActive(mayBuild);
        LockedOverlay.SetActive(!mayBuild);
        // A plan that is unlocked and below its limit but needs a higher evolution level gets the
        // overlay without this widget.
        IsLockedWidget.SetActive(isAtLimit || !isUnlocked);
        // The first reason that applies wins: limit, research, quest, evolution level. The quest
        // text needs a plan that is locked though its level is reached. A plan that may be built
        // also falls through to the level text.
        SlotLockedText.Text = isAtLimit ? Loca.Get("construction_limit_reached", "current", $"{current}", "max", $"{max}")
            : research != null ? NeededResearch.Describe(research.Id)
            : !isUnlocked && BuiltObjects.IsInReach(plan) ? Loca.Get("construction_plan_needs_quest")
            : $"{Loca.Get("construction_plan_needs_evo")} {plan.EvolutionLevel}";
        CultplaceLink.SetActive(research != null && NeededResearch.MayShow);
    }
}
