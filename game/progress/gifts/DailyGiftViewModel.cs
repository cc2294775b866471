/*
 * Shows one gift as a tile of the calendar. Setting Gift fills the texts and the picture, all
 * found by the gift's Id, and Granted sets the brightness separately, so whoever reuses a tile has
 * to set both.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Progress;

/// <summary>One day of the calendar.</summary>
public class DailyGiftViewModel : Component, IViewModel
{
    public Label Title = null!;
    public Label Description = null!;
    public Picture Icon = null!;
    public Picture Background = null!;

    [NotCopied]
    public IGift? Gift
    {
        get;
        set
        {
            field = value;
            Refesh();
        }
    }

    /// <summary>All other days are at half brightness.</summary>
    [NotCopied]
    public bool Granted
    {
        get;
        set
        {
            field = value;
            Icon.Color = Background.Color = value ? Color.White : Color.Of(0.5f, 0.5f, 0.5f);
        }
    }

    public static string Describe(IGift gift) => Loca.Get($"daily_gifts_{gift.Id}_description");

    /// <summary>
    /// Without a gift the tile is hidden and keeps its old texts, which the next gift overwrites
    /// before they matter.
    /// </summary>
    private void Refesh()
    {
        Object.SetActive(Gift != null);
        if (Gift is null)
            return;
        Title.Text = Loca.Get($"daily_gifts_{Gift.Id}_name");
        Description.Text = Describe(Gift);
        Icon.Sprite = World.Assets.TryLoad<Sprite>("Sprites/Icons/Gifts/Daily/" + Gift.Id);
    }
}
