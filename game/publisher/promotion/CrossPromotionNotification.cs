/*
 * Shows an advert's title, colour and picture, and opens its link when the player accepts. OnAwake
 * loads the cache through which Init shows the picture, so it has to run first. OpenLink closes
 * the popup before it hands the link on.
 */
using Engine;
using Orvane.Cache;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Publisher;

/// <summary>An advert for another game of the publisher.</summary>
public class CrossPromotionNotification : BackendNotification<CrossPromotionNotificationData>
{
    private const string CacheName = "8197HSDJ";

    public Label Title = null!;
    public Shape Background = null!;
    public DownloadedPicture Image = null!;
    public TextureCache Cache = null!;

    public void OpenLink()
    {
        // A second tap while the popup closes is ignored, so the link opens only once.
        if (IsClosing || _data?.Link is not { } link)
            return;
        Close();
        Bootstrap.Instance.OpenLink(link);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        Cache.LoadCache(CacheName);
    }

    protected override void Init()
    {
        base.Init();
        if (_data is not { } data)
            return;
        Title.Text = data.Title ?? "";
        Background.Color = ReadColor(data.ColorValue);
        Image.Show(Cache, data.ImageUrl, null);
    }

    /// <summary>
    /// Text that can't be parsed gives white; an escaping FormatException would end Init before the
    /// picture is shown.
    /// </summary>
    private static Color ReadColor(string text)
    {
        try
        {
            return Color.Parse(text);
        }
        catch (FormatException)
        {
            return Color.White;
        }
    }
}

public class CrossPromotionNotificationData : BackendNotificationData
{
    public required string ImageUrl { get; init; }

    public required string Link { get; init; }

    public required string ColorValue { get; init; }
}
