/*
 * Checks how Doze decides, from focus, minimising and stirring, whether a frame is drawn, partly
 * worked or skipped. Time is only the number _now, which Pass moves on and carries into the next
 * call, so ten seconds pass without waiting. Each test starts with a new Doze at time 0.
 */
namespace Engine.Tests;

public class DozeTests
{
    private readonly Doze _doze = new();
    private double _now;

    [Theory]
    [InlineData(false, false, 1, 1)]
    [InlineData(false, true, 0, 0)]
    [InlineData(true, true, 0, 0)]
    public void A_window_that_nobody_looks_at_goes_on_slowly_and_draws_little(bool isFocused, bool isMinimised, int leastPictures, int mostPictures)
    {
        // The window has to have had focus once, or it would stay awake for good, as the last test
        // shows.
        Pass(1, true, false);
        Assert.All(Pass(0.9, isFocused, isMinimised), work => Assert.Equal(DozeWork.Draw, work));
        // The change to dozing falls somewhere between 0.9 and 1.1 s, so this stretch is passed
        // without a check.
        Pass(0.2, isFocused, isMinimised);

        // In ten seconds an open window without focus gets exactly one picture, a minimised one
        // none, even with focus.
        var dozing = Pass(10, isFocused, isMinimised);

        Assert.InRange(dozing.Count(work => work == DozeWork.Draw), leastPictures, mostPictures);
        // Often enough for the music, which lasts 0.7 s.
        Assert.InRange(dozing.Count(work => work != DozeWork.Nothing), 20, 40);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void It_wakes_at_once(bool isFocused, bool isStirred)
    {
        Pass(1, true, false);
        // Three seconds without focus are well past the 1.1 s after which it dozes.
        Pass(3, false, false);

        // Nothing has passed since the last call, so the answer has to change in this very
        // decision. A single stir then keeps it awake for 0.9 s more without focus.
        Assert.Equal(DozeWork.Draw, _doze.Decide(_now, isFocused, false, isStirred));
        Assert.All(Pass(0.9, isFocused, false), work => Assert.Equal(DozeWork.Draw, work));
    }

    [Fact]
    public void On_a_screen_that_gives_no_focus_it_stays_awake() => Assert.All(Pass(10, false, false), work => Assert.Equal(DozeWork.Draw, work));

    private List<DozeWork> Pass(double seconds, bool isFocused, bool isMinimised)
    {
        var works = new List<DozeWork>();
        // Steps by Doze.Nap, so _now may end up to one nap past the asked time.
        for (var end = _now + seconds; _now < end; _now += Doze.Nap)
            works.Add(_doze.Decide(_now, isFocused, isMinimised, false));
        return works;
    }
}
