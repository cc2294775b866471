/*
 * Restarts the session several times within one game and checks that nothing piles up. Count takes
 * the message subscribers, the updater's participants and the components in the scene as text; the
 * counts after one restart must equal those after three. FollowEntities keeps weak references to
 * the park's entities, which must all be dead at the end.
 */
using System.Reflection;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

public class ReloadTests
{
    /// <summary>Sessions end and begin again all day; each that leaves something behind makes the next one slower and stranger.</summary>
    [Fact]
    public void A_session_leaves_nothing_behind_for_the_next()
    {
        using var game = new PlayedGame();
        game.UntilRunning();
        game.Expect(Loca.Get("popup_app_restart_requested_title"));
        // One restart comes before the first count, so that things made only once at the first
        // start don't count as a difference.
        Reload(game);
        var (subscribers, participants, objects) = Count(game);
        var entities = FollowEntities();
        Reload(game);
        Reload(game);
        var after = Count(game);
        Assert.Equal(subscribers, after.Subscribers);
        Assert.Equal(participants, after.Participants);
        Assert.Equal(objects, after.Objects);
        Assert.Distinct(ServiceLocator.Get<ISettingsManager>().GetAvatars());
        Assert.Distinct(ServiceLocator.Get<IEmployeeManager>().GetBodyPartDefinitions()!.Select(part => (part.Gender, part.Type)));
        // Objects with finalizers outlive the first collection; the second one takes them after
        // their finalizers have run.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        // Without this an empty list would pass the check below and prove nothing.
        Assert.True(entities.Length > 30);
        Assert.Empty(entities.Where(entity => entity.What.IsAlive).Select(entity => entity.Name));
    }

    /// <summary>
    /// A method of its own, so that no local of the test keeps an entity alive. The name is stored
    /// as text, to name whatever is still alive.
    /// </summary>
    private static (string Name, WeakReference What)[] FollowEntities() =>
        [.. ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntities().Select(entity => (entity.Renderer.SpriteName, new WeakReference(entity)))];

    /// <summary>
    /// Asks for a restart as the game itself does, confirms the popup and waits for the new
    /// session. The 60 frames let it settle before anything is counted.
    /// </summary>
    internal static void Reload(PlayedGame game)
    {
        ServiceLocator.Get<IMessageBus>().Publish(new TerminateGameMessage(game, TerminateError.ForceRestart));
        game.UntilPopup();
        game.Tap("PopupButton");
        game.Until("the popup is gone", () => game.Popup == null);
        game.UntilRunning();
        game.Step(60);
    }

    private static (string Subscribers, string[] Participants, string[] Objects) Count(PlayedGame game)
    {
        var updater = ServiceLocator.Get<IUpdater>();
        // Reads a private field by its name; if that is renamed, this fails at run time and not
        // when compiling.
        var stepped = (List<IUpdatable>)updater.GetType().GetField("_updatetables", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(updater)!;
        return (
            ServiceLocator.Get<IMessageBus>().GetSubscrtiptionLog(),
            CountNames(stepped.Select(participant => participant.GetType().Name)),
            CountNames(game.World.Scenes.Roots.SelectMany(root => root.AllBelow<Component>(true)).Select(component => $"{component.Object.Name} {component.GetType().Name}")));
    }

    /// <summary>
    /// Sorted lines of name and count, so that the order in which things were added makes no
    /// difference.
    /// </summary>
    private static string[] CountNames(IEnumerable<string> names) => [.. names.CountBy(name => name).Select(pair => $"{pair.Key} {pair.Value}").Order()];
}
