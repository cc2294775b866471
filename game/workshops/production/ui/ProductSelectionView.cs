/*
 * Fills a swipe list with one card for each active recipe of a building. Refresh sorts the
 * recipes, works out their locks and hands entries and slot to the cards, but rebuilds the list
 * only when something in it differs. The entries and slot of the last build are kept for that
 * comparison, and Clear drops the entries so that the next visit starts afresh.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Workshops;

/// <summary>The pages of a workshop's recipes.</summary>
public class ProductSelectionView : ViewModelBehavior
{
    public SwipeListConfig SwipeListConfig = null!;

    private SwipeListContentProvider<ProductionViewModel, ProductSelection>? _cards;
    private List<ProductSelection> _entries = [];
    private IProductionSlot? _slot;

    private static int Level => ServiceLocator.Get<IEvoLevelProvider>().EvoLevel?.Level ?? 0;

    /// <summary>What comes first in the game comes first here, but for the recipes of a festival, which stand before all, the latest first.</summary>
    public static List<IProductConversion> Arrange(IEnumerable<IProductConversion> recipes)
    {
        // Sorted by stage, then level, then duration. The festival part is this order reversed, so
        // level 5 stands before level 2 within the same stage.
        var sorted = recipes.Where(recipe => !recipe.InActive).OrderBy(recipe => (recipe.UpgradeStage, recipe.Evolevel, recipe.Duration)).ToList();
        return [.. sorted.Where(recipe => recipe.TimeChallengeId != null).Reverse(), .. sorted.Where(recipe => recipe.TimeChallengeId == null)];
    }

    /// <summary>
    /// An empty text means that nothing bars the recipe. The level is named before the stage, and
    /// stages count from 0, so a needed stage of 1 is shown as 2.
    /// </summary>
    public static string GetLockedInfoText(BuildingDataProvider building, IProductConversion conversion) =>
        Level < conversion.Evolevel ? $"{Loca.Get("construction_plan_needs_evo")} {conversion.Evolevel}"
        : building.HasStages && building.UpgradeStage < conversion.UpgradeStage ? $"{Loca.Get("production_needs_upgrade")} {conversion.UpgradeStage + 1}"
        : "";

    public void Refresh(BuildingDataProvider building, IProductionSlot slot)
    {
        var entries = Arrange(ServiceLocator.Get<IProductionManager>().GetProductConversionsForBuilding(building.Template.id)).ConvertAll(recipe =>
        {
            var reason = GetLockedInfoText(building, recipe);
            return new ProductSelection { ProductConversion = recipe, LockInfoText = reason, Unlocked = reason.Length == 0 || !building.HasStages };
        });
        // Whoever has only looked at the stages finds his page and his amounts again.
        if (slot == _slot && entries.SequenceEqual(_entries))
        {
            // Entries are records and compare by value, so a changed lock text alone is enough to
            // get past this shortcut.
            RefreshCards();
            return;
        }
        (_entries, _slot) = (entries, slot);
        _cards ??= new(SwipeListConfig) { ResetDelegate = (card, _) => card.Show(null, null) };
        // Set anew at each rebuild, because it captures the slot.
        _cards.UpdateDelegate = (card, entry, _) => card.Show(entry, slot);
        _cards.UpdateData(_entries);
        SwipeListConfig.UpdateDataProvider(_cards);
    }

    /// <summary>Whoever comes again begins anew.</summary>
    public void Clear()
    {
        _entries = [];
        _cards?.GetComponents().ForEach(card => card.Show(null, null));
    }

    /// <summary>The slot has changed; the page stays.</summary>
    public void RefreshCards() => _cards?.GetComponents().ForEach(card => card.Refresh());

    public void FocusProduction(IProductConversion productConversion)
    {
        // _cards exists whenever an entry is found, since Refresh fills both.
        if (_entries.Find(entry => entry.ProductConversion == productConversion) is { } wanted)
            _cards!.JumpToItem(entry => entry == wanted);
    }
}
