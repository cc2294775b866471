/*
 * Lets villagers on the screen speak greeting lines through one shared bubble once the loading
 * screen is gone. Hiding that screen starts the Talk routine, and showing it again stops the
 * routine and silences the bubble. A mark in the preferences, kept per user id, decides between
 * the whole welcome and a single random line.
 */
using System.Collections;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Tutorial;
using Tuppets.Villagers;

namespace Tuppets.Ui;

/// <summary>The tribe welcomes its chief: a new one with a word on what can be done, an old one with a line. A tutorial does that itself.</summary>
public class Greeting : ViewModelBehavior
{
    private const float FirstPause = 1;
    private const float Pause = 0.4f;

    public SpeechBubble Bubble = null!;

    private Routine? _talk;

    /// <summary>
    /// A popup manager or navigator that doesn't exist counts as nothing open.
    /// </summary>
    private static bool IsChiefBusy => PopupManager.Instance?.HasOpenPopup() == true || World.Current.Scenes.Find<Navigator>()?.IsWIndowOpen() == true;

    protected override void Init()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<OnHideLoadingScreenMessage>(_ => Begin()));
        AddSubscribtionForCleanup(_bus.Subscribe<ShowLoadingScreenMessage>(_ => End()));
    }

    /// <summary>The texts of a kind are numbered from 1.</summary>
    private static string[] Lines(string kind) =>
        [.. Enumerable.Range(1, int.MaxValue).Select(number => $"greeting_{kind}_{number}").TakeWhile(ServiceLocator.Get<ILocalization>().HasKey)];

    private void Begin()
    {
        // Ends a talk that may still be running, so that two never share the bubble.
        End();
        if (ServiceLocator.Get<ITutorialManager>()?.InTutorial != true)
            _talk = StartRoutine(Talk());
    }

    private void End()
    {
        // A stopped routine no longer gets to its own Hush, so the bubble is silenced here.
        _talk?.Stop();
        Bubble.Hush();
    }

    private IEnumerator Talk()
    {
        yield return Wait.Seconds(FirstPause);
        var (memory, key) = (World.System<Preferences>(), "Greeted_" + ServiceLocator.Get<IUserManager>().User.Id);
        // Lines stops at the first missing number: with texts 1, 2 and 4 only two are said.
        var lines = memory.Has(key) ? [.. Lines("again").OrderBy(_ => World.Random.Next()).Take(1)] : Lines("new");
        for (var i = 0; i < lines.Length;)
        {
            yield return Wait.Until(static () => !IsChiefBusy);
            // With nobody in sight the talk ends before the mark is set, so a new chief is still
            // new next time.
            if (VillagersInSight() is not [_, ..] villagers)
                yield break;
            var speaker = villagers[i % villagers.Length];
            // Above the speaker the words would cover whoever sits behind.
            var isInFront = Array.Exists(villagers, other => other.Owner.Spatial.Y < speaker.Owner.Spatial.Y - 1);
            Bubble.Say(speaker.Owner, speaker.Employee.Name?.Translation ?? "", Loca.Get(lines[i]), isInFront);
            yield return Wait.Until(() => Bubble.Speaker is null || IsChiefBusy);
            // What a window has covered is said again.
            if (Bubble.Speaker is null)
                i++;
            Bubble.Hush();
            yield return Wait.Seconds(Pause);
        }
        // Reached only when the lines are through; a talk cut short by the loading screen leaves
        // no mark.
        memory.Set(key, 1);
    }

    private EmployeeDataProvider[] VillagersInSight()
    {
        var camera = World.System<Cameras>().Main!;
        // The park's Y runs along negative Z in the world. Entities on the very edge of the view
        // are left out, and OfType drops those without the villager module.
        return [.. ServiceLocator.Get<Park.IInstanceManager>().Current.EntityManager.GetEntities()
            .Where(entity => camera.WorldToViewport(new(entity.Spatial.X, 0, -entity.Spatial.Y)) is { X: > 0 and < 1, Y: > 0 and < 1 })
            .Select(entity => entity.GetModule<EmployeeDataProvider>()).OfType<EmployeeDataProvider>()];
    }
}
