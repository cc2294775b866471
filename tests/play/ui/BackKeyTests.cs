/*
 * Presses the back key in situations where it has something different to close: a popup, a panel,
 * a menu, a selection, a window or nothing yet. Each test brings the game into one such state,
 * goes back, and checks what closed and what stayed. Where one press must undo only the innermost
 * thing, a second press shows what comes next. The first test closes its popups directly instead,
 * to reach the moments while they are still opening.
 */
using Tuppets.Core;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tests.Play;

/// <summary>The back key closes things in its own way, and has to leave the game as a button would.</summary>
public sealed class BackKeyTests
{
    [Fact]
    public void A_popup_that_is_closed_as_it_opens_blocks_nothing()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        // Ages in frames, from closing in the very frame of the request to five frames later. In
        // the last case the time scale is 0, so frames pass while game time stands still. The
        // scale returns to 1 before the wait, so that the closing can run.
        foreach (var (frames, timeScale) in new[] { (0, 1), (1, 1), (2, 1), (3, 1), (5, 0) })
        {
            game.World.Time.Scale = timeScale;
            game.Get<IMessageBus>().Publish<ShowPopupMessage>(new ShowTextMessage(this, "text", "title", "hint"));
            game.Step(frames);
            PopupManager.Instance!.GetCurrentNotification()!.Close();
            game.World.Time.Scale = 1;
            game.Until($"the popup that was {frames} frames old is gone", () => !game.HasPopup, 2);
        }
    }

    [Fact]
    public void Nothing_is_asked_behind_the_loading_screen()
    {
        // Made with the constructor and not with Start, so that the keys can be pressed before
        // Enter.
        using var game = new PlayedGame(new PlaySettings { Park = park => park.NoQuests() });
        game.Until("the game can be started", () => game.World.Scenes.Find<LoadingScreen>() is { SkipButton.Object.ActiveInHierarchy: true });
        game.Back();
        game.Back();
        game.Enter();
        game.Wait(1);
        // Checked a second after entering, so a question that was only held back by the loading
        // screen would be found too.
        Assert.False(game.HasPopup);
    }

    [Fact]
    public void Panels_that_stay_open_close_before_the_game_is_left()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        game.Get<ISettingsManager>().Settings.ShowIngameInfos = true;
        game.Send(0, "berrybush");
        game.Tap("berrybush");
        var panel = game.UntilShown<AccelerateIngameInfo>();
        // With ShowIngameInfos on, a tap on something else leaves the panel open, so it is still
        // there for the back key.
        game.Tap(game.Thing("firtree"));
        Assert.True(panel.Object.ActiveSelf);
        // The first press closes the panel and asks nothing. Only the second, with nothing left to
        // close, brings up a popup.
        game.Back();
        Assert.Equal((false, false), (panel.Object.ActiveSelf, game.HasPopup));
        game.Back();
        Assert.True(game.HasPopup);
    }

    [Fact]
    public void Whoever_is_not_to_work_here_may_work_elsewhere()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Unlock("feature_working_options"));
        game.Tap(game.Villagers[0]);
        game.Tap("berrybush");
        game.UntilShown<ChooseWorkingOptionMenu>();
        game.Back();
        // Going back from the menu keeps the villager selected, so he can be sent elsewhere; the
        // next press lets go of him.
        Assert.Equal((null, game.Villagers[0]), (game.World.Scenes.Find<ChooseWorkingOptionMenu>(), EmployeeDataProvider.CurrentSelected));
        game.Back();
        Assert.Null(EmployeeDataProvider.CurrentSelected);
    }

    [Fact]
    public void Effects_go_on_after_a_window()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var effects = game.World.Scenes.Find<EffectManager>()!;
        game.Tap("settings");
        game.UntilShown<SettingsWindow>();
        // The effects are hidden one frame after the window is shown and must return once it has
        // closed.
        game.Step();
        Assert.False(effects.Visible);
        game.Back();
        game.Until("effects are seen", () => effects.Visible, 1);
    }

    [Fact]
    public void The_farewell_takes_the_villager_along()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Villager(2, age: 4_000_000).With(player => player.Documents.All("employees")[2]["worker_type"] = (int)WorkerType.Born));
        // The id is kept because the villager himself leaves the list. The index 2 stands for the
        // same villager in the prepared documents and in the game.
        var old = game.Villagers[2].Id;
        game.UntilShown<EmployeeDeathNotification>(120);
        game.Wait(0.5f);
        // The back key stands in for the popup's button here and must remove the villager just the
        // same.
        game.Back();
        Assert.DoesNotContain(game.Villagers, villager => villager.Id == old);
        game.ClosePopups();
        // The server counts the years minute by minute.
        game.Skip(TimeSpan.FromMinutes(1));
        game.AssertBothSidesAgree();
    }
}
