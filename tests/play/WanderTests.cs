namespace Tuppets.Tests.Play;

/// <summary>A short walk of the wanderer; `./dev wander` goes for as long as one likes.</summary>
public sealed class WanderTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_taps_on_everything_breaks_nothing(bool isFullVillage)
    {
        using var game = new PlayedGame(new PlaySettings { Park = isFullVillage ? FullVillage.Build : null });
        var wanderer = new Wanderer(game, seed: 5);
        wanderer.Play(TimeSpan.FromMinutes(3));
        Assert.Contains("SkipIntro()", wanderer.Coverage.Reached);
        Assert.Empty(wanderer.Unanswered.Keys);
    }
}
