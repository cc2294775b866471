/*
 * Fills the tip for one product and keeps its countdown going. SetData writes the texts, then
 * settles _recipe and _respawnTime, which the other methods work from: FocusBuilding leads to the
 * workshop of the recipe, and OnTick lets UpdateTime count down to the respawn. A product with a
 * recipe gets no countdown, so the two are not set together. The view parts may be null, and what
 * is missing is skipped.
 */
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.Workshops;

namespace Tuppets.Items;

/// <summary>All about a product: what it is, what it is made of and where, or how it is got and when it grows back.</summary>
public class ProductToolTip : BaseToolTipView<ProductToolTipConfig>
{
    private IProductConversion? _recipe;
    /// <summary>
    /// The moment the countdown runs to. While it is null, UpdateTime returns at once.
    /// </summary>
    private EpochTime? _respawnTime;

    public ProductImage? ProductImage { get; set; }

    public Label? Title { get; set; }

    public Label? Description { get; set; }

    /// <summary>Tells how raw goods are got.</summary>
    public Label? Source { get; set; }

    public Label? SacrificeValue { get; set; }

    /// <summary>Hidden for what the altar doesn't take.</summary>
    public SceneObject? SacrificeInfo { get; set; }

    public SceneObject? BuildingInfos { get; set; }

    public Picture? Building { get; set; }

    public Label? BuildingName { get; set; }

    public ProductRow? FromProductsList { get; set; }

    public SceneObject? TimeInfo { get; set; }

    public Label? TimeLabel { get; set; }

    public Label? TxtClothingInfo { get; set; }

    /// <summary>Tells how the food in the basket is eaten.</summary>
    public Label? FoodInfo { get; set; }

    /// <summary>
    /// Null when no warehouse widget lies above the trigger. The food hint and the place of the tip
    /// both depend on it.
    /// </summary>
    private WarehouseWidget? Basket => GetData()?.Trigger.Alive()?.GetAbove<WarehouseWidget>();

    public override void SetData(ProductToolTipConfig config)
    {
        var product = config.Product;
        ProductImage?.Product = product;
        Title?.Text = product.Translation;
        Show(Description, product.DescriptionTranslation);
        Show(Source, ProductOrigin.Describe(product));
        SacrificeValue?.Text = $"{product.SacrificeValue}";
        SacrificeInfo?.SetActive(product.SacrificeValue > 0);
        // The clothing data hangs on the equipment data, not on the product itself, hence the two
        // steps. If either is absent, the label is hidden.
        Show(TxtClothingInfo, product.GetExtensionData<IEquipmentTemplate>()?.GetExtensionData<IClothingTemplate>() is { } clothing
            ? Loca.Get("label_clothing_type") + " " + Loca.Get("clothing_type_" + clothing.ClothingType) : null);
        // Needs both the basket and fresh food. The value is rounded to at most one decimal, so
        // 2.0 is shown as 2.
        Show(FoodInfo, Basket != null && product.GetExtensionData<IFoodTemplate>() is { IsFreshFood: true } food
            ? Loca.Get("product_tip_food", "amount", $"{food.FoodValue:0.#}") : null);
        // Has to come before ShowRecipe and the search for a respawn time, as both go by it.
        _recipe = ProductOrigin.Recipe(product);
        ShowRecipe();
        _respawnTime = _recipe == null ? FindRespawn(product) : null;
        TimeInfo?.SetActive(_respawnTime != null);
        // Writes the remaining time right away, so that the label doesn't keep the text of an
        // earlier product until the next tick.
        UpdateTime();
    }

    public void FocusBuilding()
    {
        if (_recipe == null)
            return;
        // The window would open behind the popup that the tip belongs to.
        PopupManager.Instance?.GetCurrentNotification()?.Close();
        ProductOrigin.LeadToWorkshop(this, ServiceLocator.Get<IMessageBus>(), _recipe);
        ToolTipManager.Instance?.HideToolTip();
    }

    protected override void OnTick()
    {
        base.OnTick();
        UpdateTime();
    }

    // Beside the basket's tabs it hides no tile.
    protected override Vector2 FindPlace(Area trigger, Vector2 size, Area screen) => Basket is { } basket
        ? new Vector2(basket.SidebarAnimator.Object.Rect!.WorldArea.X - Gap - size.X, trigger.Center.Y - (size.Y / 2))
        : base.FindPlace(trigger, size, screen);

    /// <summary>
    /// Null and empty text both hide the label, and its old text is cleared as well.
    /// </summary>
    private static void Show(Label? label, string? text)
    {
        label?.Object.SetActive(!string.IsNullOrEmpty(text));
        label?.Text = text ?? "";
    }

    /// <summary>None while something can be harvested, and where nothing grows back.</summary>
    private static EpochTime? FindRespawn(IProductTemplate product)
    {
        var park = ServiceLocator.Get<IInstanceManager>().Own;
        var kinds = ProductOrigin.Suppliers(product).ToList();
        // One kind that can be harvested is enough to drop the countdown, even if others are still
        // growing back.
        if (kinds.Exists(kind => ProductOrigin.FindSupplier(park, kind) != null))
            return null;
        var waits = park.ParkManager.ParkData?.MaterialSupplierRespawnRemainings;
        // Min passes over kinds without a waiting time: from 120, none and 45 seconds it takes 45.
        // If no kind has one, the result is null and the time row stays hidden.
        return kinds.Min(kind => waits?.GetValueOrDefault(kind.id)?.Remaining) is { } seconds ? EpochTime.FromDelta(seconds) : null;
    }

    private void ShowRecipe()
    {
        // Set on every call, also without a recipe, so that nothing of an earlier product stays
        // visible.
        FromProductsList?.Object.SetActive(_recipe?.ProductSources.Any() == true);
        BuildingInfos?.SetActive(_recipe != null);
        if (_recipe == null)
            return;
        // The needs of a single run of the recipe.
        FromProductsList?.ShowNeeds(_recipe.ProductSources.Times(1));
        // A tip has no tips of its own.
        foreach (var tile in FromProductsList?.Tiles ?? [])
        {
            tile.ImgInfo?.Object.SetActive(false);
            tile.ImgInfo = null;
        }
        // The recipe names the building's template, but icon and name go by the construction plan,
        // so the id is translated first.
        var plan = ServiceLocator.Get<IFactoryManager>().GetPlanIdForTemplateId(_recipe.BuildingId);
        Building?.Sprite = VOConstructionPlan.GetIcon(plan, true);
        BuildingName?.Text = Loca.Get("construction_plan_" + plan + "_name");
    }

    private void UpdateTime()
    {
        if (_respawnTime?.GetRemainingSeconds() is not { } left)
            return;
        TimeLabel?.Text = DateUtils.timeSpanString(left, false);
        // At zero the row is hidden and the time forgotten, so later ticks return early.
        if (left > 0 || TimeInfo == null)
            return;
        TimeInfo.SetActive(false);
        _respawnTime = null;
    }
}
