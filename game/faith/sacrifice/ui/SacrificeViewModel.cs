/*
 * Draws one sacrifice from three sources: the offer in Selection, the slot, and the building's
 * bowl. Setting Selection runs Refresh, which fills the fixed parts and leaves whatever depends on
 * the amount to SetQuantity, where IncreaseAmount and DecreaseAmount lead as well. A timer then
 * keeps the time and the buttons up to date. The card never changes the slot; the chosen Quantity
 * is its own.
 */
using Engine;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Faith;

/// <summary>The card of one wish: how many, what that takes, and how it stands. The window starts, ends and collects.</summary>
public class SacrificeViewModel : ViewModelBehavior
{
    public Label TitleLabel = null!;
    public Label DescriptionLabel = null!;
    public SceneObject LockedOverlay = null!;
    public Label LockedInfo = null!;
    public SceneObject DisabledOverlay = null!;
    public Label TimeLabel = null!;
    public SceneObject ButtonCollect = null!;
    public SceneObject ButtonIncrease = null!;
    public SceneObject ButtonDecrease = null!;
    public Button ButtonStart = null!;
    public SceneObject ButtonAccelerate = null!;
    public SceneObject ButtonCancel = null!;
    public RewardViewModel RewardViewModel = null!;
    public PriceDisplayConfig PriceDisplay = null!;
    public Label TxtSacrificeValue = null!;
    public Color EnoughColor;
    public Color LackingColor;

    [NotCopied]
    public ISacrificeSlot SelectedSlot { get; set; } = null!;

    [NotCopied]
    public VOBuilding? BuildingData { get; set; }

    /// <summary>Without one the card is hidden. Slot and building are set first.</summary>
    [NotCopied]
    public SacrificeSelection? Selection
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public ISacrifice? Sacrifice => Selection?.Sacrifice;

    public new string? Id => Sacrifice?.Id.Value;

    [NotCopied]
    public int Quantity { get; private set; } = 1;

    /// <summary>
    /// Started stays true after the end, so this also holds for a sacrifice that waits to be
    /// collected.
    /// </summary>
    private bool IsChosen => SelectedSlot.Started && SelectedSlot.SacrificeId == Id;

    /// <summary>
    /// With 3 needed per unit and a Quantity of 4, the bowl must hold at least 12. If the building
    /// or the selection is missing, the comparison with null is false.
    /// </summary>
    public bool EnoughSacrificeEnergy() => BuildingData?.sacrifice_current >= Sacrifice?.SacrificeReduce * Quantity;

    public void IncreaseAmount() => SetQuantity(Math.Min(Quantity + 1, SelectedSlot.MaxSacrifices));

    public void DecreaseAmount() => SetQuantity(Quantity - 1);

    public void Refresh()
    {
        Object.SetActive(Selection != null);
        if (Selection is not { Sacrifice.Reward: var reward })
            return;
        RewardViewModel.Reward = reward;
        // Its first line is the name, which the title has told.
        var description = reward.DescriptionTranslation;
        // Without a line break IndexOf gives -1, so the cut begins at 0 and the whole text stays.
        DescriptionLabel.Text = description[(description.IndexOf('\n', StringComparison.Ordinal) + 1)..];
        // Needs an unlocked offer, so this overlay and the one for locked cards are never shown
        // together.
        DisabledOverlay.SetActive(SelectedSlot.Started && !IsChosen && Selection.Unlocked);
        LockedOverlay.SetActive(!Selection.Unlocked);
        LockedInfo.Text = Selection.LockInfoText;
        // While the slot is started, the other cards take over its quantity too; otherwise the
        // card goes back to 1.
        SetQuantity(SelectedSlot.Started ? SelectedSlot.Quantity : 1);
    }

    protected override void Init()
    {
        StartTimer(1);
        // Cancelling empties the slot, so the overlay, amount and buttons all have to be worked
        // out again.
        AddSubscribtionForCleanup(_bus.Subscribe<SacrificeCanceledMessage>(_ => Refresh()));
    }

    protected override void OnTimerTick()
    {
        // Without a selection, the two calls below would fail on null.
        if (Sacrifice is null)
            return;
        UpdateTime();
        UpdateButtons();
    }

    private void SetQuantity(int quantity)
    {
        var sacrifice = Sacrifice!;
        // Keeps the amount at 1 or more, even when the slot's MaxSacrifices is 0.
        Quantity = Math.Max(quantity, 1);
        // Shows the total and not the number of units: a reward of 5 with a Quantity of 2 reads as
        // 10x.
        TitleLabel.Text = $"{Quantity * sacrifice.Reward.Number("amount")}x {sacrifice.Reward.NameTranslation}";
        RewardViewModel.OverrideAmount(Quantity);
        PriceDisplay.Price = sacrifice.SacrificeCurrencyPremium > 0 ? new VOPrice((uint)(sacrifice.SacrificeCurrencyPremium * Quantity), Currency.Premium) : null;
        TxtSacrificeValue.Text = $"{sacrifice.SacrificeReduce * Quantity}";
        // What runs has been paid for.
        TxtSacrificeValue.OwnColor = IsChosen || EnoughSacrificeEnergy() ? EnoughColor : LackingColor;
        UpdateTime();
        UpdateButtons();
    }

    /// <summary>
    /// A card that is not chosen tells how long its whole amount would take, so 2 units of 90
    /// seconds show 180 seconds. The chosen one tells the time left, or that it is finished.
    /// </summary>
    private void UpdateTime() => TimeLabel.Text = !IsChosen || SelectedSlot.CompletionTime is not { } end ? DateUtils.timeString(Quantity * Sacrifice!.Duration)
        : SelectedSlot.IsFinished() ? Loca.Get("finished_label")
        : DateUtils.timeString(end.GetRemainingSeconds());

    private void UpdateButtons()
    {
        var isRunning = IsChosen && SelectedSlot.CompletionTime?.GetRemainingSeconds() > 0;
        // The amount can be changed only before a start, and on an unlocked offer.
        var isOpen = !SelectedSlot.Started && Selection!.Unlocked;
        ButtonIncrease.SetActive(isOpen && Quantity < SelectedSlot.MaxSacrifices);
        ButtonDecrease.SetActive(isOpen && Quantity > 1);
        ButtonStart.Object.SetActive(!IsChosen);
        // Depends on the bowl alone; the crystals are checked in SacrificeManager.StartSacrifice.
        ButtonStart.Interactable = EnoughSacrificeEnergy();
        ButtonAccelerate.SetActive(isRunning);
        ButtonCancel.SetActive(isRunning);
        // Takes the place of the accelerate and cancel buttons as soon as no time is left.
        ButtonCollect.SetActive(IsChosen && !isRunning);
    }
}
