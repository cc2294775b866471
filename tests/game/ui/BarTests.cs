/*
 * Exercises the parts of the UI that turn numbers into something visible: progress bars, the bar
 * filled by taps, grouped numbers and the camera of a preview. Scene objects are put together by
 * hand, and a Session supplies the world. Nothing animated moves until Play steps that world, so a
 * test decides exactly how much time has passed.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Tuppets.App.Tests;

namespace Tuppets.Ui.Tests;

public sealed class BarTests : IDisposable
{
    private readonly Session _session = new();

    public void Dispose() => _session.Dispose();

    /// <summary>
    /// The label rounds down while the bar keeps the fraction: 7.9 of 10 reads 7/10 at a scale of
    /// 0.79. Above the maximum, scale and label go on to 1.5 and 15/10, but CurrentAmount reads
    /// back as 10. A maximum of 0 gives a ratio of 0 rather than NaN.
    /// </summary>
    [Theory]
    [InlineData(0, 0, false, 0, "0/0", 0)]
    [InlineData(0, 100, false, 0, "0/100", 0)]
    [InlineData(2, 3, true, 2 / 3f, "67%", 2)]
    [InlineData(7.9f, 10, false, 0.79f, "7/10", 7.9f)]
    [InlineData(15, 10, false, 1.5f, "15/10", 10)]
    public void A_bar_shows_amount_and_text(float amount, float most, bool isPercentage, float ratio, string label, float kept)
    {
        var bar = new SceneObject("bar").Add<ProgressBar>();
        bar.Foreground = new SceneObject("fill").Add<Picture>();
        bar.ShowAsPercentage = isPercentage;
        bar.MaxAmount = most;
        bar.CurrentAmount = amount;
        Assert.Equal((ratio, label, kept), (bar.Foreground.Object.LocalScale.X, bar.ProgressLabel, bar.CurrentAmount));
    }

    [Fact]
    public void A_moving_bar_takes_its_time()
    {
        var bar = new SceneObject("bar").Add<ProgressBar>();
        bar.Animate = true;
        (bar.MaxAmount, bar.CurrentAmount) = (10, 10);
        Play(0.5f);
        // Amount is the share drawn at the moment; after half a second it is about halfway to
        // full.
        Assert.InRange(bar.Amount, 0.4f, 0.6f);
        // A new maximum changes the target to 10/12, and 1.1 seconds are enough to get there.
        bar.MaxAmount = 12;
        Play(1.1f);
        Assert.Equal("10/12", bar.ProgressLabel);
    }

    [Fact]
    public void Taps_fill_the_bar_and_without_more_of_them_it_runs_empty()
    {
        var bar = new SceneObject("bar").Add<FillProgressBar>();
        // The animation of 0.2 seconds is shorter than the half second played after each tap, so
        // the fill has settled when it is compared.
        bar.FillBar = bar.Object.Add<Picture>();
        (bar.FillBar.FillAmount, bar.maxClicks, bar.AnimationDuration, bar.TimeBeforeLose) = (0, 3, 0.2f, 4);
        for (var tap = 1; tap <= 2; tap++)
        {
            // The count has to be set before the call, since the fill aims at clicks / maxClicks:
            // 1/3, then 2/3.
            bar.clicks = tap;
            bar.IncreaseFillAmount();
            Play(0.5f);
            Assert.Equal(tap / 3f, bar.FillBar.FillAmount, 0.02f);
        }
        // By now 1.5 seconds have passed since the second tap and the fill is falling from 2/3;
        // two seconds later it is empty.
        Play(1);
        Assert.InRange(bar.FillBar.FillAmount, 0.2f, 0.6f);
        Play(2);
        Assert.Equal(0, bar.FillBar.FillAmount);
    }

    /// <summary>
    /// The separator is a translated text, seen here as its key in angle brackets. 1234567 is small
    /// enough for a float to hold it exactly.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1000, "1<string_format_separator_thousand>000")]
    [InlineData(-1, "-1")]
    [InlineData(1234567, "1<string_format_separator_thousand>234<string_format_separator_thousand>567")]
    [InlineData(12.5f, "12.5")]
    public void Numbers_are_grouped(float value, string text)
    {
        // Keeps the decimal point of 12.5 independent of the machine's settings.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Assert.Equal(text, StringUtils.FormatNumber(value));
    }

    [Fact]
    public void A_preview_is_framed_by_its_box_and_only_once()
    {
        var view = new SceneObject("view").Add<UIGameEntityView>();
        view.Object.Add<TexturePicture>();
        view.Camera = new SceneObject("camera").Add<Camera>();
        view.Camera.Target = new RenderPicture(64, 32);
        var shown = new SceneObject("villager") { LocalPosition = new Vector3(5, 0, 1) };
        shown.Add<BoxCollider>().Size = new Vector3(1, 2, 1);
        view.PreviewObject = shown;
        Assert.Equal(new Vector3(5, 2, -0.8f), Rounded(view.Camera.Object.Position));
        Assert.Equal(64, view.Object.Get<TexturePicture>()!.Texture!.Width);
        // Moving the camera away makes a second framing visible: it stays at zero because the same
        // object is set again.
        view.Camera.Object.Position = Vector3.Zero;
        view.PreviewObject = shown;
        Assert.Equal(Vector3.Zero, view.Camera.Object.Position);
    }

    private static Vector3 Rounded(Vector3 value) => new(MathF.Round(value.X, 3), MathF.Round(value.Y, 3), MathF.Round(value.Z, 3));

    private void Play(float seconds)
    {
        // The margin of 0.001 absorbs rounding in the sum, which could otherwise add a step; half
        // a second takes 15 steps.
        for (var passed = 0f; passed < seconds - 0.001f; passed += 1 / 30f)
            _session.World.Step(1 / 30f);
    }
}
