/*
 * Plays a park and judges sounds by the clip that a named SoundSource holds. The first test
 * doesn't ask whether a clip is still playing, so a short click counts even after it has ended;
 * the second also asks for IsPlaying when the villager refuses. Sources are found by the name of
 * their object in the running scenes.
 */
using Engine;

namespace Tuppets.Tests.Play;

/// <summary>What is heard, told by the sources that play it.</summary>
public class SoundTests
{
    [Fact]
    public void A_click_a_tick_and_what_they_bring_are_all_heard()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        game.Send(0, "firtree");
        game.Skip(TimeSpan.FromHours(1));
        game.ClosePopups();
        // The tick is switched off by its own click.
        game.Collect("firtree");
        Assert.Equal(("click", "pin", "store"), (Last("clicks"), Last("pins"), Last("effects")));

        game.Tap("settings");
        game.Until("the window is heard, too", () => Last("openings") == "menu-open", 1);
        Assert.Equal("click", Last("clicks"));

        SoundSource Source(string place) => game.World.Scenes.FindAll<SoundSource>().Single(source => source.Object.Name == place);
        string? Last(string place) => Source(place).Sound?.Name;
    }

    [Fact]
    public void A_villager_answers_a_tap_and_refuses_in_words()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().AddVillager(phase: 1));
        game.ClosePopups();
        var child = game.Villagers.Single(villager => villager.Employee.LifePhase == 1);
        game.Tap(child);
        Assert.Equal("girl-yes", game.World.Scenes.FindAll<SoundSource>().Single(source => source.Object.Name == "touches").Sound?.Name);
        // Across the scenes just one source may hold the clip, so a yes given to a second source
        // as well fails here.
        Assert.Single(game.World.Scenes.FindAll<SoundSource>(), source => source.Sound?.Name == "girl-yes");
        game.Tap("rockpile");
        game.Until("she says no", () => game.World.Scenes.FindAll<SoundSource>().Exists(source => source is { IsPlaying: true, Sound.Name: "girl-no" }), 3);
    }
}
