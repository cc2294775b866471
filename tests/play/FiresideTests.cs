/*
 * Checks the first impression of a new park: the three villagers sit, and the player's actions are
 * answered with sounds. Both tests use the game in _game, which is started anew for each test and
 * disposed after it.
 */
using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

/// <summary>What a new player sees and hears first.</summary>
public sealed class FiresideTests : IDisposable
{
    private readonly PlayedGame _game = PlayedGame.Start(park => park.NoQuests());

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_tribe_sits_at_the_fire()
    {
        var graphs = _game.Villagers.Select(villager => ((HumanActorController)villager.Owner.GetModule<AgentModule>()!.Controller!).GetAutoAnimationController()).ToList();
        Assert.Equal(["sitting", "sitting", "sitting"], graphs.Select(graph => graph.CurrentActivity));
    }

    [Fact]
    public void What_the_player_does_is_heard_and_no_sound_is_refused()
    {
        var sources = _game.World.Scenes.FindAll<SoundSource>();
        // Waits until a source really plays the sound, so a sound that is loaded but silent
        // doesn't count.
        void Hears(string sound) => _game.Until($"{sound} is heard", () => sources.Any(source => source is { IsPlaying: true } && source.Sound?.Name == sound), 2);
        Hears("day");
        Hears("fire");
        var input = ServiceLocator.Get<IInputManager>();
        foreach (var villager in _game.Villagers)
        {
            villager.EntityClicked(true);
            Hears(villager.Employee.Gender == Gender.Male ? "man-yes" : "woman-yes");
            // Sends the selected villager six cells away; the 120 frames give him time to set off
            // before the next click.
            input.InjectClicked(villager.Owner.Spatial.Cell.Translated(0, 6, 0));
            _game.Step(120);
            villager.EntityClicked(true);
        }
        var fire = _game.Thing("building_campfire");
        input.InjectEntityHeldDown(fire);
        Hears("lift");
        _game.Step(30);
        _game.Tap("confirm");
        // Comes last, so that it covers the log of all the steps above.
        Assert.DoesNotContain(_game.Lines, line => line.Contains("[Sound]", StringComparison.Ordinal));
    }
}
