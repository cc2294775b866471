using System.Numerics;
using Engine;
using Tuppets.Ui;

namespace Tuppets.Tutorial;

/// <summary>How far a series of taps has come.</summary>
/// <param name="AnimationDuration">Seconds in which a tap fills its share.</param>
/// <param name="TimeBeforeLose">Seconds without a tap after which the series is lost.</param>
public sealed record PlayerHelpConfig(int Clicks, int MaxClicks, float AnimationDuration, float TimeBeforeLose, string InfoText);

/// <summary>The ring that the player's taps fill. It goes when the series is lost.</summary>
public class PlayerHelpIngameInfo : IngameInfo
{
    public FillProgressBar Bar = null!;

    private float _left;

    public override bool IgnoreAlwaysShow => true;

    public override void Show()
    {
        base.Show();
        if (Config is not PlayerHelpConfig series)
            return;
        (Bar.clicks, Bar.maxClicks, Bar.AnimationDuration, Bar.TimeBeforeLose) = (series.Clicks, series.MaxClicks, series.AnimationDuration, series.TimeBeforeLose);
        Bar.InfoText = series.InfoText;
        Bar.IncreaseFillAmount();
        _left = series.TimeBeforeLose;

        Tweens.Cancel(Bar.Object);
        Bar.Object.LocalScale = new Vector3(1.2f);
        Bar.Object.ScaleTo(Vector3.One, 0.2f, Ease.OutQuad);
    }

    // Each series has a ring of its own.
    public override void Hide(bool alwaysShow) => HideAndDestroy();

    protected override void Update()
    {
        _left -= World.Time.Delta;
        if (_left <= 0)
            HideAndDestroy();
    }
}
