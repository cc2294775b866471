/*
 * Puts components on bare scene objects inside a running Session and checks the text, scale and
 * tweens they leave, with a new world for each case because xUnit builds the class anew and
 * disposes it afterwards.
 */
using System.Numerics;
using Engine;

namespace Tuppets.App.Tests;

public sealed class ComponentTests : IDisposable
{
    private readonly Session _session = new();

    public void Dispose() => _session.Dispose();

    /// <summary>
    /// Value is a share of max: 0.25 of 50 is 12.5, shown as 12 once rounded. A share of 1.7 is
    /// held at 1 and gives 50/50, while a max of 0 leaves a bare "0" without a slash.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 50, true, "25/50")]
    [InlineData(0.25f, 50, false, "12.5/50")]
    [InlineData(0.25f, 50, true, "12/50")]
    [InlineData(1.7f, 50, true, "50/50")]
    [InlineData(-0.2f, 0, true, "0")]
    public void A_bar_tells_its_value(float value, float max, bool isRound, string text)
    {
        var bar = new SceneObject("bar").Add<Fillbar>();
        bar.FillbarText = new SceneObject("text").Add<Label>();
        bar.FillbarImage = new SceneObject("image").Add<Picture>();
        (bar.MaxValue, bar.RoundToInt, bar.Value) = (max, isRound, value);
        Assert.Equal(text, bar.FillbarText.Text);
        Assert.Equal(new Vector3(Math.Clamp(value, 0, 1), 1, 1), bar.FillbarImage.Object.LocalScale);
    }

    [Fact]
    public void One_throb_replaces_the_other_and_leaves_no_trace()
    {
        var pin = new SceneObject("pin").Add<PunchScale>();
        pin.Amount = new Vector3(0.5f);
        pin.StartEffect();
        _session.World.Step(0.3f);
        pin.StartEffect();
        _session.World.Step(0.3f);
        Assert.NotEqual(Vector3.One, pin.Object.LocalScale);
        // The second throb is still under way here, so switching the object off has to restore the
        // scale and end the tween by itself.
        pin.Object.SetActive(false);
        Assert.Equal(Vector3.One, pin.Object.LocalScale);
        Assert.False(Tweens.IsTweened(pin.Object));
    }
}
