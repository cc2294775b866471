using System.IO;
using Tuppets.Tools;

namespace Tuppets.Tests.Play;

/// <summary>A short walk of the wanderer; `./dev wander` goes for as long as one likes.</summary>
public sealed class WanderTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("wander").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_taps_on_everything_breaks_nothing(bool isFullVillage)
    {
        if (isFullVillage)
            PlayedGame.Settle(_folder, FullVillage.Build);
        using var game = new PlayedGame(_folder, 1280, 720, isShown: false);
        var wanderer = new Wanderer(game, seed: 5);
        wanderer.Play(TimeSpan.FromMinutes(3));
        Assert.Empty(game.Faults);
        Assert.Contains("SkipIntro()", wanderer.Reached);
    }
}
