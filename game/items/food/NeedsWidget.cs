/*
 * Shows the food level, accepts food dragged onto it and plays the effects of eating and
 * refilling. OnDrop works out how many units are needed and runs ConvertProductToFoodCommand; the
 * results return as messages to which Init subscribes. Update runs the highlight for dragged food
 * and the gleam of a refill, which IsRefill keeps going until the shown bar has caught up.
 */
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Shop;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Items;

/// <summary>The food bar. The tribe eats what is dropped on it.</summary>
public partial class NeedsWidget : ViewModelBehavior, IDrop, IPointerEnter, IPointerExit
{
    private const string EatSound = "munch-1";
    /// <summary>
    /// The refill effect ends at this share of the bar, without waiting for the last bit.
    /// </summary>
    private const float NearlyFull = 0.95f;

    /// <summary>
    /// Set by Init and held per thread, so code on another thread sees null.
    /// </summary>
    [ThreadStatic]
    private static SceneObject? _transform;

    private IFoodManager _foodManager = null!;
    private IProductManager _productManager = null!;
    private IPaymentManager _paymentManager = null!;
    private bool _isPointedAt;

    /// <summary>
    /// Alive filters the stored object, so callers must be ready for null, as
    /// ConvertProductToFoodCommand is.
    /// </summary>
    public static SceneObject? FOOD_WIDGET_TRANSFORM => _transform.Alive();

    public Ui.ProgressBar? FoodProgress { get; set; }

    public SparkBurst? RefillEffect { get; set; }

    public SparkBurst? RefillExplosionEffect { get; set; }

    /// <summary>A gleam that grows with the bar during a refill.</summary>
    public SceneObject? MovingRefillEffectContainer { get; set; }

    /// <summary>Beckons while food is dragged, and shines when it lies above.</summary>
    public Graphic? DragDropHighlighting { get; set; }

    /// <summary>Jumps when the tribe eats.</summary>
    public SceneObject? Icon { get; set; }

    [NotCopied]
    public bool IsRefill { get; private set; }

    /// <summary>
    /// Null when nothing is dragged or when the drag doesn't come from a product in stock.
    /// </summary>
    private static IUserProduct? Dragged => DragDropManager.ItemBeingDragged?.DragSource as IUserProduct;

    private bool IsFull => _foodManager.CurrentFood >= _foodManager.MaxFood;

    /// <summary>Tells the player that nobody eats that.</summary>
    public static void ShowSpoiledFood(object sender) => ServiceLocator.Get<IMessageBus>().Publish<ShowPopupMessage>(
        new ShowTextMessage(sender, Loca.Get("spoiled_food_info_popup_content"), Loca.Get("spoiled_food_info_popup_title"), "icon_product_mush"));

    public void OnDrop(PointerEvent pointer)
    {
        if (Dragged is not { } product || product.ProductTemplate.GetExtensionData<IFoodTemplate>() is not { } food)
            return;
        // Reached for dropped food even if it is then turned down as spoiled or because the bar is
        // full. Things without food data return before it.
        DragDropManager.Answer();
        if (!food.IsFreshFood)
        {
            ShowSpoiledFood(this);
            return;
        }
        if (IsFull)
        {
            _bus.Publish(ShowScrollingMessageMessage.AtPointer(this, Loca.Get("food_dropped_when_full")));
            return;
        }
        // Rounds up so that the last unit closes the gap. With 70 of 100 and a food value of 8, 30
        // / 8 = 3.75 makes 4 units, and part of the last is wasted. With 3 in stock, 3 are eaten.
        var amount = (int)Math.Min(_productManager.GetProductCount(product.ProductId), MathF.Ceiling((_foodManager.MaxFood - _foodManager.CurrentFood) / food.FoodValue));
        // Without an effect message nothing flies to the bar, so the food counts as soon as the
        // command is added.
        if (amount > 0)
            new ConvertProductToFoodCommand(product, _foodManager, amount, null).Execute();
    }

    public void OnPointerEnter(PointerEvent pointer) => _isPointedAt = true;

    public void OnPointerExit(PointerEvent pointer) => _isPointedAt = false;

    protected override void registerServices()
    {
        base.registerServices();
        _foodManager = _serviceLocator.GetService<IFoodManager>();
        _productManager = _serviceLocator.GetService<IProductManager>();
        _paymentManager = _serviceLocator.GetService<IPaymentManager>();
    }

    protected override void Init()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<FoodChangedMessage>(_ => UpdateBar()));
        AddSubscribtionForCleanup(_bus.Subscribe<RefillFoodMessage>(_ => OnRefill()));
        AddSubscribtionForCleanup(_bus.Subscribe<FoodConvertedMessage>(_ => OnEaten()));
        IsRefill = false;
        _transform = Object;
        // Shows the present level at once, as the subscription tells only of later changes.
        UpdateBar();
    }

    protected override void Update()
    {
        Beckon();
        if (!IsRefill)
            return;
        // The share the bar shows now, which can lag behind the real level. Without a bar it
        // counts as full, which ends the effect.
        var filled = FoodProgress?.Amount ?? 1;
        // A villager may have eaten before the bar got there.
        IsRefill = filled < NearlyFull && IsFull;
        MovingRefillEffectContainer?.SetActive(IsRefill);
        MovingRefillEffectContainer?.LocalScale = new Vector3(filled, 1, 1);
        // Plays once per refill: IsRefill has just turned false, so the next Update returns early.
        if (!IsRefill)
            RefillExplosionEffect?.Play();
    }

    private void UpdateBar() => FoodProgress?.Show(_foodManager.CurrentFood, _foodManager.MaxFood);

    private void OnRefill()
    {
        // A refill has the same sparks, sound and jump as a meal, and the gleam on top.
        OnEaten();
        IsRefill = true;
    }

    private void OnEaten()
    {
        RefillEffect?.Play();
        ServiceLocator.Get<ISoundManager>().PlaySound(EatSound, null, true);
        // A jump under way is left to finish, so that quick meals don't stack their scaling.
        if (Icon != null && !Tweens.IsTweened(Icon))
            Icon.PunchScale(new Vector3(0.35f, 0.35f, 0), 0.5f);
    }

    private void Beckon()
    {
        // Food that is spoiled or has no room in the bar doesn't make it beckon, in line with what
        // OnDrop refuses.
        var isWanted = !IsFull && Dragged?.ProductTemplate.GetExtensionData<IFoodTemplate>() is { IsFreshFood: true };
        DragDropHighlighting?.Object.SetActive(isWanted);
        // Fully opaque under the pointer, otherwise pulsing between 0.3 and 0.7. Real time drives
        // the pulse.
        if (isWanted)
            DragDropHighlighting?.Alpha = _isPointedAt ? 1 : 0.5f + (0.2f * (float)Math.Sin(World.Time.RealNow * 7));
    }
}
