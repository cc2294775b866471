using Engine;

namespace Tuppets.Ui;

/// <summary>A bar that the player fills by tapping; it runs empty when the taps stop.</summary>
public class FillProgressBar : Component
{
    private float _time;
    private float _timeBeforeLose;
    private float _totalAnimationDuration;

    public Picture FillBar { get; set; } = null!;

    public Label? Text { get; set; }

    /// <summary>Seconds until it begins to run empty. Each tap leaves half of it.</summary>
    public float TimeBeforeLose { get; set; }

    /// <summary>Seconds in which a tap fills its share.</summary>
    public float AnimationDuration { get; set; }

    public float clicks { get; set; }

    /// <summary>Taps that fill the bar.</summary>
    public float maxClicks { get; set; }

    public bool fillNow { get; set; }

    [NotCopied]
    public string InfoText
    {
        get => Text?.Text ?? "";
        set
        {
            if (Text != null)
                Text.Text = value;
        }
    }

    /// <summary>Called after a tap has been counted.</summary>
    public void IncreaseFillAmount()
    {
        _totalAnimationDuration = AnimationDuration * clicks;

        // A quick finger doesn't wait for the taps before it.
        _time = Math.Max(_time, _totalAnimationDuration - AnimationDuration);
        fillNow = true;
        TimeBeforeLose /= 2;
        _timeBeforeLose = TimeBeforeLose;
    }

    protected override void Update()
    {
        var seconds = World.Time.Delta;
        var share = maxClicks > 0 ? clicks / maxClicks : 0;
        if (fillNow)
            Fill(seconds, share);
        else
            TimeBeforeLose -= seconds;
        if (TimeBeforeLose <= 0 && clicks < maxClicks && _timeBeforeLose > 0)
            FillBar.FillAmount -= share * seconds / _timeBeforeLose;
    }

    private void Fill(float seconds, float share)
    {
        _time = Math.Min(_time + seconds, _totalAnimationDuration);
        if (FillBar.FillAmount < share)
            FillBar.FillAmount = (_totalAnimationDuration > 0 ? Math.Min(_time / _totalAnimationDuration, 1) : 1) * share;
        else
            fillNow = false;
        if (FillBar.FillAmount >= 1)
            fillNow = false;
    }
}
