/*
 * Turns taps, removals and drops on the shelf into actions, and tracks which product is chosen. A
 * tap goes to OnClickedProduct, which chooses the product and then treats it as food, potion or
 * convertible by its template's data. Removal asks through a popup how many, unless the product is
 * rotten. _chosen is shared with the refilling of the list, which marks the tiles by it and clears
 * it when the product is used up.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Items;

// What the player does with the things on the shelf, and what is put back onto it.
public partial class WarehouseWidget
{
    private IUserProduct? _chosen;

    /// <summary>Where what is eaten flies.</summary>
    public SceneObject ConsumeTarget { get; set; } = null!;

    public void OnClickedProduct(SceneObject source)
    {
        if (source.Get<UserProductViewModel>() is not { UserProduct: { } product } tile)
            return;
        Choose(product);
        // The first kind that fits wins, so a template with both food and potion data is treated
        // as food. A product of none of these kinds is just chosen.
        var template = product.ProductTemplate;
        if (template.GetExtensionData<IFoodTemplate>() is { } food)
            Eat(tile, product, food);
        else if (template.GetExtensionData<IPotionEffects>() is { } potion)
            UsePotion(tile, product, potion);
        else if (template.HasExtensionData<ConvertibleProductExtension>())
            ServiceLocator.Get<IProductConverterManager>().ConvertProduct(product);
        // The same tap has brought up the tip, which would lie over the popup.
        if (PopupManager.Instance?.HasOpenPopup() == true)
            HideToolTip();
    }

    public void OnRemoveProduct(IUserProduct product)
    {
        if (product.Count <= 0)
            return;
        HideToolTip();
        var template = product.ProductTemplate;
        // Rotten things go as a whole stack, without the question.
        if (template.Categories.Contains(ProductCategory.Rotten))
        {
            new RemoveProductsCommand(template, product.Count).Execute();
            return;
        }
        // Starts at half, rounded down: 7 pieces propose 3. The popup writes into this very
        // object, and the button below reads it when pressed.
        var choice = new ProductUserCount { Product = template, Count = product.Count, UserCount = product.Count / 2 };
        var data = new SelectProductCountNotificationData
        {
            Title = Loca.Get("warehouse_product_throw_away_title"),
            Content = Loca.Get("warehouse_product_throw_away_content"),
            Icon = "icon_trash",
            ProductCount = choice,
        };
        // Food may have rotted while the player was counting, and the server refuses more than there is.
        var ok = new NotificationButton(Loca.Get("alert_button_ok"), _ => new RemoveProductsCommand(template, Math.Min(choice.UserCount, product.Count)).Execute());
        _bus.Publish(new ShowPopupMessage(this, typeof(SelectProductCountNotification), [ok], data));
    }

    public void OnDrop(object data)
    {
        if (data is InventorySlotData pocket)
            pocket.PutBack();
        else
            (data as IWarehouseDrop)?.DropIntoWarehouse();
    }

    /// <summary>Another page is shown.</summary>
    public void OnPageTurned() => Choose(null);

    private static void HideToolTip() => ToolTipManager.Instance?.HideToolTip();

    private void Choose(IUserProduct? product)
    {
        if (product == null && _chosen != null)
            HideToolTip();
        _chosen = product;
        // An empty tile's product is null as well, so without the first test Choose(null) would
        // mark the empty tiles.
        foreach (var tile in _pageContentProvider.GetComponents())
            tile.IsChosen = product != null && tile.UserProduct == product;
    }

    private void Eat(UserProductViewModel tile, IUserProduct product, IFoodTemplate food)
    {
        // Fresh food is eaten if TRIGGER_ON_TAP is off, some is left and CurrentFood is below
        // MaxFood; otherwise nothing happens here.
        if (!food.IsFreshFood)
            NeedsWidget.ShowSpoiledFood(this);
        else if (!BaseToolTipTrigger.TRIGGER_ON_TAP && product.Count > 0 && _foodManager.CurrentFood < _foodManager.MaxFood)
            new ConvertProductToFoodCommand(product, _foodManager, 1, new EffectMessage(this, Flight(tile))).Execute();
    }

    private void UsePotion(UserProductViewModel tile, IUserProduct product, IPotionEffects potion)
    {
        HideToolTip();
        // Energy potions are used at once; others, and those without a list of effects, start an
        // input mode that takes the product along.
        if (potion.PotionEffects?.Exists(effect => effect.Type == PotionEffectType.Energy) == true)
            ServiceLocator.Get<IPotionManager>().UsePotion(product, Flight(tile, EnergyWidget.ENERGY_WIDGET_TRANSFORM));
        else
            ServiceLocator.Get<IInputManager>().StartInputMode(new PotionEffectInputMode(_bus, product));
    }

    /// <summary>
    /// Sprite and positions are read before the command or manager gets to work, so the flight
    /// doesn't depend on what the tile shows afterwards.
    /// </summary>
    private MoveSpriteVisualEffect Flight(UserProductViewModel tile, SceneObject? target = null) =>
        new(tile.Sprite, tile.Object.Position, (target ?? ConsumeTarget).Position, "DroppedResourceEffect") { ShowImmediately = true };
}
