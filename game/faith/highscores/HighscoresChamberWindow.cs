/*
 * Shows the highscore list for the chosen type and filter and lets the player step through both.
 * Each step, each HighscoresChangedMessage and the opening itself end in Refresh, which asks
 * IHighscoresManager for the list, refills the rows and scrolls to the player. The manager answers
 * at once, perhaps with an empty list, and the message brings a second Refresh when the fetched
 * lists are in. Until the user name is validated the list stays empty and nothing is requested.
 */
using System.Collections;
using Engine;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Faith;

/// <summary>The wall of fame: one list at a time. Whoever has no name yet is asked for one first.</summary>
public class HighscoresChamberWindow : ChamberWindow
{
    private const float ScrollDelay = 0.5f;

    public Label TxtCurrentSelectedType = null!;
    public Label TxtCurrentSelectedFilter = null!;
    public ListConfig ListConfig = null!;
    public ScrollView ScrollList = null!;

    private ListProvider<VOHighscoreEntry, HighscoreEntryViewModel> _rows = null!;
    private HighscoresType _type;
    private HighscoresFilter _filter;
    private Routine? _scrolling;

    private IUserManager Users => _serviceLocator.GetService<IUserManager>();

    public void OnPreviousType() => SwitchHighscoresType(-1);

    public void OnNextType() => SwitchHighscoresType(1);

    public void OnPreviousFilter() => SwitchHighscoresFilter(-1);

    public void OnNextFilter() => SwitchHighscoresFilter(1);

    public void SwitchHighscoresType(int direction)
    {
        _type = Step(_type, direction);
        Refresh();
    }

    public void SwitchHighscoresFilter(int direction)
    {
        _filter = Step(_filter, direction);
        Refresh();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _rows = new(ListConfig) { UpdateDelegate = static (row, entry) => row.Data = entry };
    }

    protected override void Init()
    {
        base.Init();
        // Subscribed before the first Refresh, which may already set off a fetch.
        AddSubscribtionForCleanup(_bus.Subscribe<HighscoresChangedMessage>(_ => Refresh()));

        // What the player has just done is to count.
        _serviceLocator.GetService<IBatchManager>().LazyBatch.Execute();
        Refresh();
        if (!Users.User.Settings.UsernameValidated)
            AccountPrompt.AskForName(OnCloseSetAccountNot);
    }

    /// <summary>
    /// Goes round at both ends. Adding the length keeps the index from going negative: from the
    /// first of five, -1 gives (0 - 1 + 5) % 5 = 4, the last.
    /// </summary>
    private static T Step<T>(T current, int direction)
        where T : struct, Enum
    {
        var all = Enum.GetValues<T>();
        return all[(Array.IndexOf(all, current) + direction + all.Length) % all.Length];
    }

    private void Refresh()
    {
        TxtCurrentSelectedType.Text = Loca.Get("highscores_type_" + _type);
        TxtCurrentSelectedFilter.Text = Loca.Get("highscores_filter_" + _filter);
        var entries = Users.User.Settings.UsernameValidated ? _serviceLocator.GetService<IHighscoresManager>().GetHighscores(_type, _filter).Entries : [];
        _rows.UpdateData(entries);
        // Gives -1 when the player isn't in the list, which then scrolls to the top.
        var own = entries.FindIndex(entry => entry.Name == Users.User.Username);
        // An earlier scroll still waiting out its delay would otherwise move the new list to the
        // old position.
        _scrolling?.Stop();
        // 1 is the top. At index 5 of 20 entries the position is 1 - 5/20 = 0.75. The cast
        // prevents a whole-number division, which would give 0 for each index.
        _scrolling = StartRoutine(ScrollTo(own < 0 ? 1 : 1 - ((float)own / entries.Count)));
    }

    private IEnumerator ScrollTo(float position)
    {
        yield return Wait.Seconds(ScrollDelay);
        ScrollList.VerticalPosition = position;
        ScrollList.StopMovement();
    }

    /// <summary>
    /// Runs when the name prompt closes. Without a validated name the window closes too, as it
    /// would have nothing to show.
    /// </summary>
    private void OnCloseSetAccountNot()
    {
        if (!IsActiveAndEnabled)
            return;

        if (Users.User.Settings.UsernameValidated)
            Refresh();
        else
            OnClosed();
    }
}
