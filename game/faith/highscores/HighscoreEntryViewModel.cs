/*
 * Fills one row of the highscore list from one entry. Setting Data is what draws the row: the
 * setter calls Refresh, which picks the colours, writes the four labels and marks the player's own
 * row. The colours and the alpha step are public fields and must be set before Data is.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Faith;

/// <summary>One tribe on the wall of fame. Rows are made anew for each list.</summary>
public class HighscoreEntryViewModel : ViewModelBehavior
{
    private const int NoScore = -1;
    private const int ChangeSize = 42;
    private const string NoName = "[login]";

    public Label TxtRank = null!;
    public Label TxtName = null!;
    public Label TxtEvoLevel = null!;
    public Label TxtPoints = null!;
    public Graphic ImgBackground = null!;
    public Color ColorPlayerHighlight;
    public Color ColorDiffPositive;
    public Color ColorDiffNegative;
    public Color ColorDiffNeutral;

    /// <summary>Every other row is so much more solid.</summary>
    public float AlphaChange;

    [NotCopied]
    public VOHighscoreEntry? Data
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public static string GetColoredString(string text, Color color) => $"<color={color}>{text}</color>";

    public static string GetSizedString(string text, int fontSize) => $"<size={fontSize}>{text}</size>";

    /// <summary>
    /// A null entry leaves the row as it was.
    /// </summary>
    private void Refresh()
    {
        if (Data is not { } entry)
            return;

        // The own row is found by name, not by an id.
        var isOwn = entry.Name == ServiceLocator.Get<IUserManager>().User.Username;
        var color = entry.RankDiff switch { > 0 => ColorDiffPositive, < 0 => ColorDiffNegative, _ => ColorDiffNeutral };
        if (isOwn)
        {
            ImgBackground.Color = ColorPlayerHighlight;

            // The greys and greens would drown in the bright row.
            color = Color.Mix(color, Color.White, 0.7f);
        }
        else if (entry.Rank % 2 == 0)
        {
            // This adds to the alpha that is there, so setting Data twice on an even rank would
            // add it twice.
            ImgBackground.Alpha += AlphaChange;
        }
        // Zero falls under the first half of the format: 3 gives (+3), -2 gives (-2) and 0 gives
        // (+0).
        TxtRank.Text = entry.Rank + GetSizedString(GetColoredString($" ({entry.RankDiff:+0;-0})", color), ChangeSize);
        TxtName.Text = isOwn && entry.Name.StartsWith(NoName, StringComparison.Ordinal) ? Loca.Get("highscores_user_name_not set") : entry.Name;
        TxtEvoLevel.Text = $"{entry.EvoLevel}";
        // With no score, the own row shows two dashes, the others a text for inactive players.
        TxtPoints.Text = entry.Points != NoScore ? $"{entry.Points}" : isOwn ? "--" : Loca.Get("highscores_points_inactive");
    }
}
