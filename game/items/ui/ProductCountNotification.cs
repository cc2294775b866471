/*
 * Lets the player pick a number of a product by clicking or by holding a button. ProcessData puts
 * the data's count object into ProductQuantity, which holds the choice from then on, so it must
 * run before a step or a read of Choice. A press calls StartRepeating, whose timer calls Step
 * until the stop handler ends it; a click reaches Step through OnClick.
 */
using Engine;
using Tuppets.Ui;

namespace Tuppets.Items;

public class SelectProductCountNotificationData : INotificationData
{
    public string Icon { get; set; } = NotificationIcons.DEFAULT;

    public string? Title { get; set; }

    public string? Content { get; set; }

    public PopupPriority Priority { get; set; }

    public bool ShowInForeignPark { get; set; }

    /// <summary>The most that can be chosen, and the choice, which the popup changes in place.</summary>
    public ProductUserCount ProductCount { get; set; } = null!;
}

/// <summary>Asks how many of a product. A button that is held counts on, faster and faster.</summary>
public abstract class ProductCountNotification<T> : AbstractNotification<T>
    where T : SelectProductCountNotificationData
{
    public const float INCREASE_BASE_SPEED = 0.35f;
    public const float INCREASE_SPEED_ACCELERATION = 0.04f;

    private bool _increase;
    private float _interval;
    /// <summary>
    /// Set once a tick has stepped, so that the click that ends the hold isn't counted as well.
    /// </summary>
    private bool _wasHeld;

    public Picture Icon { get; set; } = null!;

    public Label Title { get; set; } = null!;

    public ProductQuantity ProductQuantity { get; set; } = null!;

    protected int Choice => ProductQuantity.ProductCount!.UserCount;

    public void Increase() => OnClick(1);

    public void Decrease() => OnClick(-1);

    public void OnStartIncreasing() => StartRepeating(true);

    public void OnStopIncreasing() => StopTimer();

    public void OnStartDecreasing() => StartRepeating(false);

    public void OnStopDecreasing() => StopTimer();

    /// <summary>
    /// UpdateUserCount drops a step out of range: from 1, a step of -1 asks for 0 and the choice
    /// stays 1.
    /// </summary>
    protected virtual void Step(int by) => ProductQuantity.UpdateUserCount(Choice + by);

    protected override void ProcessData(T data)
    {
        Title.Text = data.Title ?? "";
        Icon.Sprite = IconUtils.GetIcon(data.Icon);
        ProductQuantity.ProductCount = data.ProductCount;
    }

    protected override void OnTimerTick()
    {
        // The wait shrinks with the ticks, 0.35, 0.31, 0.27 and so on down to 0.03, where this
        // check stops it: another cut would make it negative.
        if (_interval > INCREASE_SPEED_ACCELERATION)
        {
            StopTimer();
            StartTimer(_interval -= INCREASE_SPEED_ACCELERATION);
        }
        _wasHeld = true;
        Step(_increase ? 1 : -1);
    }

    // Letting go after a while is no further step.
    private void OnClick(int by)
    {
        if (!_wasHeld)
            Step(by);
        _wasHeld = false;
    }

    private void StartRepeating(bool increase)
    {
        (_increase, _wasHeld) = (increase, false);
        // Ends a timer that may still run from the other button, before the pace starts afresh.
        StopTimer();
        StartTimer(_interval = INCREASE_BASE_SPEED);
    }
}

public class SelectProductCountNotification : ProductCountNotification<SelectProductCountNotificationData>
{
    public Label Content { get; set; } = null!;

    protected override void ProcessData(SelectProductCountNotificationData data)
    {
        base.ProcessData(data);
        Content.Text = data.Content ?? "";
    }
}
