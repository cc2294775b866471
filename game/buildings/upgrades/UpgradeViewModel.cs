/*
 * Draws one stage of a building as a card. Assigning UpgradeInfo runs Refresh, which hides the
 * card on null and otherwise fills texts, picture and product rows, while ShowState picks between
 * lock, tick and buttons. UpgradeView hands over the locked reason first and the info second, and
 * on its timer refreshes the cards whose work has a completion time. A press on the card goes back
 * up to UpgradeView, which plans the stage.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.Workshops;
using static Tuppets.Buildings.UpgradeView;

namespace Tuppets.Buildings;

/// <summary>The card of one stage: what it brings and needs, and a button, a tick or the reason why not.</summary>
public class UpgradeViewModel : ViewModelBehavior
{
    private const int MostNewProducts = 5;

    /// <summary>
    /// The parts may be null: this class reaches them through ?., so a card without one just leaves
    /// it out.
    /// </summary>
    public new Label? Name;
    public Label? CompletionTime;
    public Label? Description;
    public Label? LockText;
    public Label? NeedUnlockText;
    public Button? UpgradeButton;
    public SceneObject? AccelerateButton;
    public SceneObject? Lock;
    public SceneObject? IconCheck;
    public SceneObject? TimeIcon;
    public SceneObject? Overlay;

    /// <summary>The level on the lock; without it, something else keeps the stage closed.</summary>
    public SceneObject? LockLevel;

    /// <summary>Leads to the idea that the stage waits for.</summary>
    public SceneObject? ResearchLink;

    public Picture? UpgradeImage;
    public NeededFoodRessource? NeededFood;

    /// <summary>What the stage needs.</summary>
    public ProductRow? PagedListConfig;

    /// <summary>What can be made from this stage on.</summary>
    public ProductRow? UnlockProdductConfig;

    public ToolRow? ToolsList;

    private LockedReason _lockedReason;

    /// <summary>None hides the card.</summary>
    [NotCopied]
    public UpgradeInfo? UpgradeInfo
    {
        get;
        set
        {
            // Stored before Refresh, which reads the property again.
            field = value;
            Refresh();
        }
    }

    public string? BuildingId => UpgradeInfo?.BuildingId;

    /// <summary>The idea that the stage waits for; none if it waits for something else.</summary>
    private IResearch? Research => UpgradeInfo is { IsUnlocked: false } info && !IsLevelTooLow && _lockedReason == LockedReason.None ? NeededResearch.For(info.Template.Id) : null;

    /// <summary>
    /// A comparison with null is false, so an unknown player level or an empty card does not count
    /// as too low. Level 4 is too low for a stage of level 5, level 5 is not.
    /// </summary>
    private bool IsLevelTooLow => ServiceLocator.Get<IEvoLevelProvider>().EvoLevel?.Level < UpgradeInfo?.Template.EvoLevel;

    /// <summary>
    /// Does not redraw. The reason shows at the next Refresh, so it has to be set before
    /// UpgradeInfo.
    /// </summary>
    public void SetLockedReason(LockedReason lockedReason) => _lockedReason = lockedReason;

    public void OnChosen() => GetAbove<UpgradeView>()?.OnUpgradeClicked(this);

    /// <summary>
    /// Level and locked reason close a stage only until it is done; a missing unlock closes it in
    /// either case.
    /// </summary>
    public bool IsLocked() => UpgradeInfo is { } info && ((!info.Upgraded && (IsLevelTooLow || _lockedReason != LockedReason.None)) || !info.IsUnlocked);

    /// <summary>
    /// The level goes before the other reasons. It can be too low only with an UpgradeInfo present,
    /// which is why the ! holds. Research is asked last, as it is null while another reason stands.
    /// </summary>
    public string GetLockedInfoText() => IsLevelTooLow ? $"{Loca.Get("construction_plan_needs_evo")} {UpgradeInfo!.Template.EvoLevel}" : _lockedReason switch
    {
        LockedReason.Production => Loca.Get("upgrade_locked_reason_production"),
        LockedReason.Pray => Loca.Get("research_praying_running"),
        LockedReason.Research => Loca.Get("upgrade_locked_reason_research"),
        LockedReason.Baby => Loca.Get("upgrade_locked_reason_baby"),
        LockedReason.None when Research is { } research => NeededResearch.Describe(research.Id),
        _ => "",
    };

    public void OnShowResearch()
    {
        // Worked out again at the click, so nothing opens if the stage has stopped waiting for an
        // idea.
        if (Research is { } research)
            NeededResearch.Show(research.Id, this);
    }

    public virtual void Refresh()
    {
        Object.SetActive(UpgradeInfo != null);
        if (UpgradeInfo is not { Template: var stage } info)
            return;
        // Stages count from 0, the player from 1: Stage 0 reads as 1.
        Name?.Text = $"{Loca.Get("upgrade_building_stage")} {stage.Stage + 1}";
        CompletionTime?.Text = info.CompletionText;
        TimeIcon?.SetActive(info.DisplaysTime);
        Description?.Text = info.Description;
        UpgradeImage?.Sprite = IconUtils.GetIcon(info.IconName);
        ShowState(info, IsLocked());

        var needs = stage.GetNeeds();
        PagedListConfig?.ShowNeeds(needs);
        // A stage that is paid lacks nothing.
        foreach (var tile in info.IsPaid ? PagedListConfig?.Tiles ?? [] : [])
        {
            (tile.ShowUserCount, tile.HighlightValidCount) = (false, false);
            tile.Refresh();
        }
        // A stage without needs lists no new products, and its picture stays free.
        var newProducts = needs.Count > 0 ? FindNewProducts(info).ToList() : [];
        UnlockProdductConfig?.ShowAmounts(newProducts);
        // The picture takes their place.
        UnlockProdductConfig?.Object.SetActive(newProducts.Count > 0);
        NeededFood?.Show(stage.NeededFood);
        ToolsList?.Show(stage.ActivityTypes);
    }

    /// <summary>
    /// Takes recipes of exactly this stage and the first result of each, then drops results without
    /// a product, then cuts to the limit. With seven matching recipes, one of them lacking a
    /// product, six remain and five are shown. A recipe whose first result has no product adds
    /// nothing, even if a later result has one.
    /// </summary>
    private static IEnumerable<ProductCount> FindNewProducts(UpgradeInfo info) => ServiceLocator.Get<IProductionManager>().GetProductConversionsForBuilding(info.BuildingId)
        .Where(recipe => recipe.UpgradeStage == info.Template.Stage).SelectMany(recipe => recipe.ProductResults.Take(1)).Where(result => result.Product != null).Take(MostNewProducts)
        .Select(result => new ProductCount { Product = result.Product!, Count = result.Quantity, UnlockableProductText = Loca.Get("upgrade_unlock_new") });

    /// <summary>
    /// A lock turns off picture, tick and both buttons. An open stage shows the tick when done, the
    /// accelerate button while in work if that is allowed, and the upgrade button if it is neither
    /// done nor in work.
    /// </summary>
    private void ShowState(UpgradeInfo info, bool isLocked)
    {
        Lock?.SetActive(isLocked);
        Overlay?.SetActive(isLocked);
        LockLevel?.SetActive(IsLevelTooLow);
        LockText?.Text = $"{info.Template.EvoLevel}";
        ResearchLink?.SetActive(Research != null && NeededResearch.MayShow);
        NeedUnlockText?.Text = isLocked ? GetLockedInfoText() : "";
        UpgradeImage?.Object.SetActive(!isLocked);
        IconCheck?.SetActive(!isLocked && info.Upgraded);
        AccelerateButton?.SetActive(!isLocked && info.Upgrading && info.MayAccelerate);
        UpgradeButton?.Object.SetActive(!isLocked && !info.Upgraded && !info.Upgrading);
        // The button stays in sight but cannot be pressed while the stage may not be started.
        UpgradeButton?.Interactable = info.MayUpgrade;
    }
}
