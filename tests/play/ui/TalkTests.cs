/*
 * Checks who speaks in the park: the tribe's greeting at the start, and the bubble and sound that
 * answer a tap on a thing. The greeting test runs two games one after the other on the same
 * temporary folder, which Dispose deletes after the test. The tap tests inject the selected entity
 * straight into the input manager, so nothing standing in front can catch the tap, and then read
 * the bubble's Speaker.
 */
using System.IO;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

public sealed class TalkTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("talk").FullName;

    /// <summary>
    /// Asks the service locator on each read, so it follows the instance that is current at that
    /// moment.
    /// </summary>
    private static IEnumerable<GameEntity> Entities => ServiceLocator.Get<IInstanceManager>().Current.EntityManager.GetEntities();

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void A_new_chief_hears_the_whole_welcome_once_even_when_a_window_comes_between()
    {
        using (var game = new PlayedGame(new PlaySettings { Folder = _folder }))
        {
            game.Enter();
            game.Until("somebody speaks", () => game.World.Scenes.Find<Greeting>()!.Bubble.Speaker != null, 3);
            game.Tap("settings");
            // Greetings steps through 900 frames with the window open, and an empty list means the
            // tribe kept quiet. After Escape the first sentence is heard again, although it had
            // begun before.
            Assert.Empty(Greetings(game));
            game.Press(Key.Escape);
            Assert.Equal([Loca.Get("greeting_new_1"), Loca.Get("greeting_new_2"), Loca.Get("greeting_new_3")], Greetings(game));
        }
        // The first game is disposed by now, and the shared folder lets this one greet the chief
        // as somebody it knows.
        using var next = new PlayedGame(new PlaySettings { Folder = _folder });
        next.Enter();
        Assert.Contains(Assert.Single(Greetings(next)), Enumerable.Range(1, 4).Select(number => Loca.Get($"greeting_again_{number}")));
    }

    [Fact]
    public void Everything_that_can_stand_in_a_park_answers_a_tap()
    {
        using var game = new PlayedGame(new PlaySettings { Park = FullVillage.Build });
        game.Enter();
        var answers = game.World.Scenes.Find<TapAnswers>()!;
        SoundSource[] sources = [answers.Source!, game.World.Scenes.Find<ParkSounds>()!.Touches!];
        var input = ServiceLocator.Get<IInputManager>();
        // One entity stands for each sprite name. ToArray fixes the list before the steps in the
        // loop can change the entities.
        foreach (var thing in Entities.Where(entity => !entity.HasModule<IEntityClickedModule>()).DistinctBy(entity => entity.Renderer.SpriteName).ToArray())
        {
            // A clip still running from the thing before would satisfy the wait below.
            Array.ForEach(sources, source => source.Stop());
            input.InjectEntitySelected(thing);
            game.Step();
            Assert.True(answers.Bubble.Speaker == thing && answers.Bubble.Title.Text.Length > 0, thing.Renderer.SpriteName + " doesn't tell its name.");
            game.Until(thing.Renderer.SpriteName + " is heard", () => sources.Any(source => source.IsPlaying), 1);
        }
    }

    [Fact]
    public void A_module_that_handles_the_tap_takes_the_place_of_the_answer()
    {
        using var game = new PlayedGame();
        game.Enter();
        var bubble = game.World.Scenes.Find<TapAnswers>()!.Bubble;
        var input = ServiceLocator.Get<IInputManager>();
        var fire = Entities.Single(entity => entity.Renderer.SpriteName == "buildings.building_campfire");
        fire.AddModule(new Handler());
        input.InjectEntitySelected(fire);
        Assert.Null(bubble.Speaker);

        // There is no work at the fire for a selected villager.
        input.InjectEntitySelected(Entities.First(entity => entity.HasModule<EmployeeDataProvider>()));
        input.InjectEntitySelected(fire);
        Assert.Same(fire, bubble.Speaker);
        game.Tap("let go");
        Assert.Null(EmployeeDataProvider.CurrentSelected);
        Assert.IsType<ParkInputComponent>(input.GetCurrentInputMode());
    }

    /// <summary>What the tribe says in the next half minute.</summary>
    private static List<string> Greetings(PlayedGame game)
    {
        var bubble = game.World.Scenes.Find<Greeting>()!.Bubble;
        var heard = new List<string>();
        // A text is added when it differs from the last one heard, so a sentence that stays up for
        // many frames counts once.
        for (var frame = 0; frame < 900; frame++)
        {
            game.Step();
            if (bubble.Card.ActiveInHierarchy && heard.LastOrDefault() != bubble.Words.Text)
                heard.Add(bubble.Words.Text);
        }
        return heard;
    }

    private sealed class Handler : IEntityClickedModule
    {
        public bool AvoidContextMenuWhenHandled => true;

        public Type? ContextMenu => null;

        public bool EntityClicked(bool ownPark) => true;
    }
}
