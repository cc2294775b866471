/*
 * Draws one recipe and offers what can be done with it in the selected slot. Show takes a recipe
 * and slot and calls Refresh, which ends in SetQuantity; from there products, buttons and time are
 * drawn for the chosen amount. While the slot holds this card's recipe, a timer keeps buttons and
 * time up to date. An empty card hides itself and ignores changes of amount.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Ui;

namespace Tuppets.Workshops;

/// <summary>The card of a recipe.</summary>
public class ProductionViewModel : ViewModelBehavior
{
    public ProductRow ToProductsList = null!, FromProductsList = null!;
    public ToolRow ToolsList = null!;
    public NeededFoodRessource NeededFood = null!;
    public Label TitleLabel = null!, DescriptionLabel = null!, TimeLabel = null!, LockedInfo = null!;
    public SceneObject LockedOverlay = null!, DisabledOverlay = null!;
    public SceneObject ButtonStart = null!, ButtonFinish = null!, ButtonAccelerate = null!, ButtonCancel = null!, ButtonIncrease = null!, ButtonDecrease = null!;
    public Button ButtonSelect = null!;

    /// <summary>Marks the recipe of a festival.</summary>
    public SceneObject EventLook = null!;

    /// <summary>None: the card is empty.</summary>
    public IProduction? Production { get; private set; }

    /// <summary>
    /// Null until Show is called, and again while the card is empty.
    /// </summary>
    public IProductionSlot SelectedSlot { get; private set; } = null!;

    public IProductConversion? SelectedConversion => Production?.ProductConversion;

    public int Quantity { get; private set; } = 1;

    public new string? Id => SelectedConversion?.Id.Value;

    /// <summary>
    /// The null check comes first: an empty card has no slot to ask, and its missing recipe must
    /// not match that of an empty slot.
    /// </summary>
    private bool IsInSlot => SelectedConversion != null && SelectedSlot.ProductConversion == SelectedConversion;

    private bool IsStarted => IsInSlot && SelectedSlot.Started;

    public void Show(IProduction? production, IProductionSlot? slot)
    {
        // Compared before the assignment, because SelectedConversion reads Production. The same
        // recipe in the same slot keeps the chosen amount.
        if (production?.ProductConversion != SelectedConversion || slot != SelectedSlot)
            Quantity = 1;
        (Production, SelectedSlot) = (production, slot!);
        Refresh();
    }

    public void Refresh()
    {
        Object.SetActive(SelectedConversion != null);
        if (SelectedConversion is not { } recipe)
            return;
        Object.Name = recipe.Id;
        DescriptionLabel.Text = Product(recipe)?.DescriptionTranslation ?? "";
        // While another recipe occupies the slot, the unlocked cards are covered here; the locked
        // ones have their own overlay.
        DisabledOverlay.SetActive(SelectedSlot.ProductConversion != null && !IsInSlot && Production!.Unlocked);
        LockedOverlay.SetActive(!Production!.Unlocked);
        LockedInfo.Text = Production.LockInfoText ?? "";
        EventLook.SetActive(!string.IsNullOrEmpty(recipe.TimeChallengeId));
        ToolsList.Show(recipe.ActivityTypes);
        // Once the work has started, the slot's amount counts, not the one chosen on the card.
        SetQuantity(IsStarted ? SelectedSlot.Quantity : Quantity);
    }

    /// <summary>
    /// Stops at the slot's maximum: with a MaxProduction of 5, a sixth unit leaves it at 5.
    /// </summary>
    public void IncreaseAmount() => SetQuantity(Math.Min(Quantity + 1, SelectedSlot.MaxProduction));

    public void DecreaseAmount() => SetQuantity(Quantity - 1);

    public void SetQuantity(int amount)
    {
        if (SelectedConversion is not { } recipe)
            return;
        // Never below one: decreasing from 1 asks for 0 and gets 1. The upper bound is kept by
        // IncreaseAmount, not here.
        Quantity = Math.Max(1, amount);
        // Counts pieces, not units: 2 units of a recipe that yields 5 read "10x". A recipe without
        // results counts as one piece a unit.
        TitleLabel.Text = $"{Quantity * (recipe.ProductResults.FirstOrDefault()?.Quantity ?? 1)}x {Product(recipe)?.Translation}";
        UpdateProducts(recipe);
        // Comes after UpdateProducts, which gives NeededFood the new amount before UpdateButtons
        // asks it whether that is too much.
        UpdateButtons();
        UpdateTime(recipe);
    }

    protected override void Init() => StartTimer(1);

    protected override void OnTimerTick()
    {
        if (!IsInSlot)
            return;
        UpdateButtons();
        UpdateTime(SelectedConversion!);
    }

    private static IProductTemplate? Product(IProductConversion recipe) => ServiceLocator.Get<IProductManager>().GetTemplate(recipe.ProductId);

    private void UpdateProducts(IProductConversion recipe)
    {
        ToProductsList.ShowAmounts([(recipe.ProductId, Quantity)]);
        if (IsStarted)
            FromProductsList.ShowAmounts(recipe.ProductSources.Times(Quantity));
        else
            FromProductsList.ShowNeeds(recipe.ProductSources.Times(Quantity));
        NeededFood.Object.SetActive(recipe.NeededFood > 0);
        NeededFood.Show(recipe.NeededFood * Quantity);
    }

    private void UpdateButtons()
    {
        var slot = SelectedSlot;
        // Open means that the slot holds no recipe and this one is unlocked. The buttons for
        // amount and choice need that, the other four need this recipe in the slot, so the two
        // groups never show together.
        var isOpen = slot.ProductConversion == null && Production!.Unlocked;
        ButtonIncrease.SetActive(isOpen && Quantity < slot.MaxProduction);
        ButtonDecrease.SetActive(isOpen && Quantity > 1);
        ButtonSelect.Object.SetActive(isOpen);
        ButtonSelect.Interactable = !NeededFood.IsTooMuch;
        ButtonStart.SetActive(IsInSlot && slot.AwaitsStart() && slot.HasAllResources);
        ButtonFinish.SetActive(IsInSlot && slot.IsFinished());
        ButtonAccelerate.SetActive(IsInSlot && slot.HasWorkLeft());
        ButtonCancel.SetActive(IsInSlot && !slot.IsFinished());
    }

    private void UpdateTime(IProductConversion recipe)
    {
        var left = IsStarted ? SelectedSlot.CompletionTime?.GetRemainingSeconds() : null;
        // Without a remaining time, the length of the whole job is shown: 3 units of 120 seconds
        // give 360. Exactly 0 left reads as finished.
        TimeLabel.Text = left == 0 ? Loca.Get("finished_label") : DateUtils.timeString(left ?? (Quantity * recipe.Duration));
    }
}
