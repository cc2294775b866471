/*
 * Measures the interface as it is laid out, to find pictures that cover each other and texts that
 * outgrow their labels. The first test fills the display with far more presents and quests than
 * usual, at several screen sizes, and lets Overlaps compare the pictures of the HUD. The second
 * puts the story's texts one after another into the labels that show them and compares the height
 * they need with the height they have. Both gather what they find into lists, so a failure names
 * the places at fault.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Server.StoryTasks;
using Tuppets.Tutorial;
using Tuppets.Ui;

namespace Tuppets.Tests.Play;

public sealed class DisplayTests
{
    // Shadows and the clear rims of pictures may touch.
    private const float Rim = 3;

    /// <summary>
    /// A 16:9, a 4:3 and a 21:9 screen, so that both little width and little height are tried.
    /// </summary>
    [Theory]
    [InlineData(960, 540)]
    [InlineData(1024, 768)]
    [InlineData(2520, 1080)]
    public void Nothing_on_the_fullest_display_overlaps(int width, int height)
    {
        using var game = PlayedGame.Start(new PlaySettings { Width = width, Height = height, Park = Crowd });
        game.ClosePopups();
        game.Tap(game.Villagers[0]);
        var rows = game.World.Scenes.FindAll<ActiveStoryTaskViewModel>();
        // Guards the test itself: with fewer rows the display would not be full and the check
        // would prove little.
        Assert.True(rows.Count >= 7);
        foreach (var row in rows)
        {
            row.IsOpen = true;
            row.ShowText(Loca.Get("story_task_q_04_cradle_1_name"));
        }
        game.Get<IMessageBus>().Publish(new ShowHintMessage(this, new HintConfig("test", Loca.Get("story_task_q_04_cradle_1_name"), "icon_star", true, HintPriority.Important, 0, default, false)));
        game.Wait(1);
        Assert.Empty(Overlaps(game));
        game.OpenBasket();
        // The open basket may lie under the buttons. The names stand in ordinal order, as Overlaps
        // looks up a pair only that way round; "Warehouse SclButtons" would excuse nothing.
        Assert.Empty(Overlaps(game, "SclButtons Warehouse"));
    }

    [Fact]
    public void Every_text_of_the_story_has_room_at_its_own_size()
    {
        using var game = PlayedGame.Start();
        game.OpenStory();
        var epochPage = game.UntilShown<EpochViewModel>();
        var card = game.UntilShown<StoryTaskButtonViewModel>();
        var epochs = game.Get<IStoryTaskManager>().GetStoryTasks()!.ToList();
        var chapters = epochs.SelectMany(epoch => epoch.SubTasks!).Where(chapter => chapter.SubTasks != null).ToList();
        // Skip(1) leaves out the chapter itself, which comes before its parts; its own title is
        // tried on the card instead.
        var quests = chapters.SelectMany(chapter => chapter.WithParts().Skip(1)).Select(quest => quest.Title).ToList();
        // Collected rather than asserted one by one, so that a single run names all texts that are
        // too long.
        List<string> tooLong = [];
        void Try(Label label, IEnumerable<string> texts, Action<string>? show = null)
        {
            foreach (var text in texts)
            {
                label.Text = text;
                // A view with its own way of showing a text gets to use it after the label is set.
                // Then the parent is laid out at once, since the height would otherwise still be
                // that of the text before.
                show?.Invoke(text);
                game.World.System<Interface>().LayoutNow(label.Object.Parent!);
                if (label.NaturalSize!.Value.Y > label.Object.Rect!.Height)
                    tooLong.Add($"{label.Object.Parent!.Name}: {text}");
            }
        }
        var row = game.UntilShown<ActiveStoryTaskViewModel>();
        Try(row.Description, quests, row.ShowText);
        Try(epochPage.Content, epochs.SelectMany(epoch => new[] { epoch.Description, epoch.DescriptionDone }));
        Try(card.Title!, chapters.Select(chapter => chapter.Title));
        // The epoch page and the card have been measured by now; this tap leads on to the chapter
        // and its quests.
        game.Tap("open");
        Try(game.UntilShown<CampaignViewModel>().Content, chapters.SelectMany(chapter => new[] { chapter.Description, chapter.DescriptionDone }));
        Try(game.UntilShown<StoryTaskViewModel>().Title, quests);
        game.Get<IMessageBus>().Publish(new ShowPopupMessage(this, typeof(NewEpochUnlockedNotification), [], new NewEpochUnlockedNotifcationData(game.Get<IStoryTaskManager>())));
        Try(game.UntilShown<NewEpochUnlockedNotification>().Description!, epochs.Select(epoch => epoch.Description));
        Assert.True(tooLong.Count == 0, string.Join('\n', tooLong));
    }

    // More quests at a time than any level has.
    private static void Crowd(PreparedPark park)
    {
        // Starts from the presents of the button tests, so that the action column is full along
        // with the list of quests.
        ActionButtonTests.GivePresents(park.Level(5).Crystals(123456));
        foreach (var id in (string[])["e_06_beaks", "c_06_dodo", "q_06_dodo_1", "q_06_dodo_2", "q_06_dodo_3", "e_07_sky"])
            StoryTask.Activate(park.Player, id);
        // Marks the whole epoch active in the records themselves, parts included, which goes
        // beyond the single ids activated above.
        foreach (var task in Server.Tables.GameTables.WithParts(StoryTask.Record(park.Player, "e_07_sky")))
            task["active"] = true;
    }

    /// <param name="covering">Pairs of which one is meant to lie on the other.</param>
    private static List<string> Overlaps(PlayedGame game, params string[] covering)
    {
        // "Menu" and "Stores" only hold other widgets, so their children are taken in their place
        // and compared with each other too. Hidden widgets cover nothing and are left out.
        var widgets = game.Controls("UI - HUD")[0].Children.SelectMany(widget => widget.Name is "Menu" or "Stores" ? widget.Children : [widget]).Where(widget => widget.ActiveInHierarchy);
        var parts = widgets.SelectMany(widget => widget.AllBelow<Picture>().Where(picture => picture.Sprite != null)
            .Select(picture => (Widget: widget.Name, picture.Name, Area: Seen(picture)))).ToList();
        var screen = game.Controls("UI - HUD")[0].Rect!.WorldArea;
        // Asking for the smaller name first reports each pair once and skips pictures within one
        // widget, which may lie on each other. It also skips two widgets of the same name. A
        // picture is off the screen when its centre is, so one that merely sticks out over the
        // edge passes.
        return
        [
            .. from one in parts
               from other in parts
               where string.CompareOrdinal(one.Widget, other.Widget) < 0 && !covering.Contains($"{one.Widget} {other.Widget}") && !one.Area.Cut(other.Area).IsEmpty
               select $"{one.Widget}/{one.Name} and {other.Widget}/{other.Name}",
            .. parts.Where(part => !part.Area.IsEmpty && !screen.Contains(part.Area.Center)).Select(part => $"{part.Widget}/{part.Name} is off the screen"),
        ];
    }

    private static Area Seen(Picture picture)
    {
        // The area is made smaller by Rim so that a slight touch is no overlap. What a mask cuts
        // off is not seen and cannot cover anything; a picture scrolled out of its list ends up
        // with an empty area, which both checks pass over.
        var area = picture.Object.Rect!.WorldArea.Grown(-Rim);
        return picture.Object.GetAbove<Mask>() is { } mask ? area.Cut(mask.Object.Rect!.WorldArea) : area;
    }
}
