/*
 * Shows one stock entry and offers it for dragging. Setting UserProduct sets Template, whose
 * setter calls Refresh, and that fills the labels for count, wear and shelf life. A timer runs
 * CalcTime again between refreshes, so the remaining time counts down without a change of stock.
 */
using Engine;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Items;

/// <summary>The stock of one product: how many, how worn, how long it keeps. It can be dragged out.</summary>
public class UserProductViewModel : ProductViewModel, IDragObjectDataProvider
{
    private ParkSimulator? _parkSimulator;
    /// <summary>
    /// Null until SetUnlockManager is called; until then the time left doesn't count down between
    /// ticks.
    /// </summary>
    private IUnlockManager? _unlockManager;

    public Label? Count { get; set; }

    public Label? Spoilage { get; set; }

    public Label? Durability { get; set; }

    public Graphic? ImgInfo { get; set; }

    [NotCopied]
    public IUserProduct? UserProduct
    {
        get;
        set
        {
            // Stored first, since setting Template runs Refresh, which already reads UserProduct.
            field = value;
            Template = value?.ProductTemplate;
        }
    }

    public string ProductId => Template?.Id.Value ?? "";

    public virtual Sprite? Sprite => ProductImage?.Image.Sprite;

    public virtual object? DragSource => UserProduct;

    public virtual SceneObject? DragObjectPosition => Object;

    public virtual DragDropControle? DragControle => UserProduct is { } product ? new DragDropControle(product) { ShouldScrollAtBorder = false } : null;

    public void SetUnlockManager(IUnlockManager? unlockManager) => _unlockManager = unlockManager;

    public override void Refresh()
    {
        base.Refresh();
        ImgInfo?.Object.SetActive(UserProduct?.ProductTemplate is { DescriptionTranslation.Length: > 0 });
        Show(Count, UserProduct is { } product ? $"{product.Count}x" : null);
        // Rounded up, so a piece with a trace of durability left shows 1%, not 0%. Without
        // equipment data, or a template durability above 0, the label is hidden.
        Show(Durability, UserProduct?.GetExtensionData<IEquipment>() is { Template: { Durability: > 0 } template } piece
            ? $"{MathF.Ceiling(piece.Durability / template.Durability * 100):0}%" : null);
        CalcTime();
    }

    protected override void registerServices()
    {
        base.registerServices();
        _parkSimulator = _serviceLocator.GetService<ParkSimulator>();
    }

    protected override void Init() => StartTimer(1);

    protected override void OnTimerTick() => CalcTime();

    private static void Show(Label? label, string? text)
    {
        label?.Object.SetActive(text != null);
        label?.Text = text ?? "";
    }

    private void CalcTime()
    {
        // The test for a Spoilage above 0 also keeps the division below from dividing by zero.
        if (UserProduct?.GetExtensionData<IFood>() is not { Template: { IsFreshFood: true, Spoilage: > 0 } template } food)
        {
            Show(Spoilage, null);
            return;
        }
        // Food rots with a tick of the simulation, so its time ends on a whole minute.
        var seconds = MathF.Ceiling(MathF.Floor(food.Durability / template.Spoilage) / 60) * 60;
        // A durability of 260 at a spoilage of 2 gives 130 seconds, rounded up to 180; 15 seconds
        // after a tick, 165 are left.
        if (_unlockManager?.IsObjectUnlocked(FoodManager.FEATURE_FOOD) == true)
            seconds -= _parkSimulator?.TimeSinceLastTick ?? 0;
        Show(Spoilage, DateUtils.timeSpanString(Math.Max(0, seconds), false));
    }
}
