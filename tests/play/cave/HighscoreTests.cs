/*
 * Plays the lists of the best players in the cave, which stay closed until the server has accepted
 * a name. The tests enter the chamber through Enter, give a name in the popup or through the user
 * manager, and read the rows that the window then shows. Since answers and lists arrive later,
 * they wait for a row or a message before they check anything.
 */
using Tuppets.App;
using Tuppets.Faith;

namespace Tuppets.Tests.Play;

/// <summary>The wall of fame.</summary>
public sealed class HighscoreTests
{
    [Fact]
    public void The_lists_show_once_the_server_has_accepted_a_name()
    {
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests());
        var fetched = game.Listen<HighscoresChangedMessage>();
        Enter(game);
        // A single step back, with no name given, has to leave the chamber itself and not only the
        // question.
        game.Back();
        Assert.Null(game.World.Scenes.Find<HighscoresChamberWindow>());

        var window = Enter(game);
        var popup = game.UntilShown<SetAccountNotification>();
        // A refusal with nothing typed must put the cursor into the name field.
        game.Get<Core.IMessageBus>().Publish(new ValidatedCredentialsMessage(this, ValidatedCredentialsMessage.Reason.Refused));

        Assert.True(popup.InUsername.IsFocused);

        // A neighbour's name would mark two rows as the player's own.
        game.Type("username/field", "River Folk");
        game.Tap("submit");
        game.Wait(1);
        Assert.Contains(Loca.Get("username_already_in_use"), popup.TxtNameInvalid.Text);
        Assert.Empty(fetched);

        // The tag in the name is there on purpose: the row has to show it letter by letter as
        // plain text and not turn bold.
        game.Type("username/field", "<b>Ooma");
        game.Tap("submit");
        game.Until("the own row is there", () => !game.HasPopup && game.Controls("HighscoreRow/=<b>Ooma").Length == 1);
        game.Wait(1);
        // Single also proves that no second row carries the player's colour.
        var own = window.Object.AllBelow<HighscoreEntryViewModel>().Single(row => row.ImgBackground.Color == row.ColorPlayerHighlight);
        Assert.Equal(("<b>Ooma", "4", true), (own.TxtName.Text, own.TxtEvoLevel.Text, own.TxtName.IsPlain));

        Assert.All(window.Object.AllBelow<HighscoreEntryViewModel>(), row => Assert.Equal("4", row.TxtEvoLevel.Text));

        // Emptied so that only later messages count. Changing type and filter must work with the
        // lists already loaded, so none may arrive.
        fetched.Clear();
        game.Tap("type/previous");
        game.Tap("filter/next");
        game.Wait(1);
        Assert.Equal(("Tallest pile of stones", "Neighbours"), (window.TxtCurrentSelectedType.Text, window.TxtCurrentSelectedFilter.Text));
        Assert.Empty(fetched);
        game.AssertBothSidesAgree();

        // Raises the count on the server only; the day that follows lets the ranks be compared
        // with earlier ones. The player's row climbs by 8 and the one below it falls by 1.
        game.Ask(player =>
        {
            player.Count("product_wood_collected", 10_000);
            return 0;
        });
        game.ComeBack(TimeSpan.FromDays(1));
        window = Enter(game);
        game.Tap("type/next");
        game.Tap("type/next");
        game.Until("it asks no more", () => !game.HasPopup && game.Controls("HighscoreRow/=<b>Ooma").Length == 1);
        Assert.Equal([8, -1], window.Object.AllBelow<HighscoreEntryViewModel>().Take(2).Select(row => row.Data!.RankDiff));
    }

    [Fact]
    public void Another_name_and_another_account_have_lists_of_their_own()
    {
        using var game = PlayedGame.Start(park => park.Level(4).NoQuests());
        Name("Ooma");
        Enter(game);
        game.Until("the own row is there", () => game.Controls("HighscoreRow/=Ooma").Length == 1);
        game.Back();
        game.Back();
        Name("Ugga");
        Enter(game);
        game.Until("the row has the new name", () => game.Controls("HighscoreRow/=Ugga").Length == 1, 5);

        // Gives the neighbour a name and a login on the server, as the player later signs in as
        // that neighbour. Ugga must then still be listed once, now as somebody else's row.
        game.Server.Change(game.AddNeighbour(park => park.Level(4).NoQuests()), player =>
        {
            var accounts = new Server.User.Accounts(player.Call);
            accounts.Rename(player, "Agga");
            accounts.SetLogin(player, "Agga", "secret");
        });
        game.Expect(Loca.Get("popup_app_restart_requested_title"));
        game.Get<Ui.ISettingsManager>().LoginWithNewCredentials("Agga", "secret");
        game.UntilPopup();
        game.Tap("PopupButton");
        game.Enter();
        game.Wait(1);
        game.ClosePopups();
        Enter(game);
        game.Until("the row is the other player's", () => game.Controls("HighscoreRow/=Agga").Length == 1, 5);
        Assert.Single(game.Controls("HighscoreRow/=Ugga"));

        void Name(string name)
        {
            // A fresh list for each call, filled from before the request: any entry is therefore
            // the answer to this name and not to an earlier one.
            var answers = game.Listen<ValidatedCredentialsMessage>();
            game.Get<IUserManager>().SetAccount(name, "");
            game.Until("the server has answered", () => answers.Count > 0);
            game.Wait(1);
            game.ClosePopups();
        }
    }

    private static HighscoresChamberWindow Enter(PlayedGame game) => game.EnterChamber<HighscoresChamberWindow>("Wall of fame");
}
