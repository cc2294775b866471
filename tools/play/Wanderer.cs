using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Tools;

/// <summary>Plays like a child that taps on everything, and now and then holds the game against the server.</summary>
public sealed partial class Wanderer(PlayedGame game, int seed)
{
    private const int DeedsPerCheck = 25;
    private const int KeptDeeds = 12;

    private static readonly (int Width, int Height)[] _sizes = [(1280, 720), (960, 540), (1024, 768), (2560, 1080)];
    private static readonly TimeSpan _longestLoading = TimeSpan.FromMinutes(1);

    private readonly Queue<string> _deeds = [];
    private readonly Random _chance = new(seed);
    private TimeSpan _lastInPark;
    private TimeSpan _away;
    private int _checks;

    public Coverage Coverage { get; } = new();

    private Screen Screen => game.World.System<Screen>();

    /// <summary>Without the time in which the child was away.</summary>
    private TimeSpan Played => game.Passed - _away;

    private bool IsInOwnPark => game.IsRunning && game.World.Scenes.Find<LoadingScreen>() is null && game.Parks.IsOwn;

    public void Play(TimeSpan time)
    {
        game.World.Log.Written += Coverage.Hear;
        // Logging in as somebody else ends the session, and so does a wrong password; every such end is logged as an error.
        game.UntilRunning();
        game.Expect(Loca.Get("popup_app_restart_requested_title") + ": ", "Wrong credentials: ", "wrong_credentials", Loca.Get("wrong_credentials"));
        game.Wait(1);
        _lastInPark = Played;
        var (end, told, count) = (Played + time, 0, 0);
        while (Played < end)
        {
            DoSomething();
            // An impatient hand goes on while the last thing still opens or closes.
            game.Step(OneIn(4) ? _chance.Next(6) : 12);
            if (++count % DeedsPerCheck == 0)
                CompareSides();
            if (told < game.Surprises.Count)
                Console.WriteLine($"  at {Played:hh\\:mm\\:ss}, after: {string.Join(", ", _deeds)}");
            told = game.Surprises.Count;
        }
        CompareSides();
        game.World.Log.Written -= Coverage.Hear;
        Console.WriteLine(Coverage);
        foreach (var (deed, places) in _unanswered)
            Console.WriteLine($"No answer to {deed}: {places.Count} times, at {string.Join(", ", places.Distinct().Take(5))}");
        Console.WriteLine($"{time.TotalMinutes} minutes, {count} deeds, {_checks} comparisons of both sides, {game.Surprises.Count} faults, {_unanswered.Count} deeds without an answer.");
    }

    private void DoSomething()
    {
        var views = Shown<Component>().ToArray();
        Coverage.See(views);
        if (!views.Any(view => view is LoadingScreen))
            _lastInPark = Played;
        else if (Played - _lastInPark > _longestLoading)
            game.World.Log.Error("The loading screen doesn't go away.");
        (int Weight, Action Deed)[] anywhere = [(12, () => UseControl()), (3, Carry), (1, Swipe), (2, Interrupt)];
        (int Weight, Action Deed)[] inPark = [(14, TapThing), (12, SendVillager), (12, TapPin), (3, Drum), (3, CastSpell), (5, Move), (6, OpenBasket), (1, Pan), (1, Wait), (1, Resize)];
        // What covers the park gets the taps.
        var deeds = views.Any(view => view is INotification or BaseWindow or LoadingScreen) ? anywhere : [.. anywhere, .. inPark];
        Any(deeds.SelectMany(deed => Enumerable.Repeat(deed.Deed, deed.Weight)))!();
        FollowUp();
        FollowArrows();
    }

    /// <summary>The back key or a lost focus, also with something in hand.</summary>
    private void Interrupt()
    {
        if (!OneIn(3))
        {
            Note("back");
            game.Input.SetKey(Key.Escape, true);
            game.Step();
            game.Input.SetKey(Key.Escape, false);
            game.Step();
            return;
        }
        var time = TimeSpan.FromSeconds(Any([0, 1, 20, 200, 3600, 30_000]));
        Note($"look away for {time}");
        game.LookAway(time);
        _away += time;
    }

    private void Wait()
    {
        Note("wait");
        game.Hurry(5);
    }

    private void Resize()
    {
        Note("resize");
        var (width, height) = Any(_sizes);
        Screen.SetSize(width, height, false);
    }

    private void CompareSides()
    {
        if (!IsInOwnPark)
            return;
        // What is in hand stands where the server has never heard of it.
        for (var tries = 0; tries < 5 && ServiceLocator.Get<IInputManager>().GetCurrentInputMode() is IPlacementInputMode; tries++)
            game.Back();
        // Food and goods count when their flight ends.
        game.Hurry(3);
        if (!IsInOwnPark || !game.Within(20, () => !game.IsRunning || Bootstrap.Instance.Save()) || !IsInOwnPark || game.HasFarewell)
            return;
        _checks++;
        var differences = game.Differences();
        if (differences.Length > 0)
        {
            game.World.Log.Error($"Game and server differ:\n  {string.Join("\n  ", differences)}");
            game.Step();
        }
        // After a difference both sides begin alike again, so that it is told once.
        if (differences.Length > 0 || OneIn(10))
            Restart();
    }

    private void Restart()
    {
        Note("restart");
        game.Close();
        game.Open();
        game.World.Log.Written += Coverage.Hear;
        game.UntilRunning();
        _lastInPark = Played;
    }

    private bool OneIn(int times) => _chance.Next(times) == 0;

    private T? Any<T>(IEnumerable<T> things) => things.ToArray() is [_, ..] all ? all[_chance.Next(all.Length)] : default;

    private void Note(string deed)
    {
        _deeds.Enqueue(deed);
        if (_deeds.Count > KeptDeeds)
            _deeds.Dequeue();
    }
}
