using Engine;
using Orvane.Cache;

namespace Tuppets.Publisher;

/// <summary>Shows a picture from the web, and something else until it has come or if it never does.</summary>
public class DownloadedPicture : Component
{
    public Picture Picture = null!;
    public SceneObject Placeholder = null!;

    private TextureCache? _cache;
    private Texture? _texture;
    private string? _url;

    /// <param name="cache">Is asked first, and keeps what is downloaded.</param>
    /// <param name="url">None: only the placeholder is shown.</param>
    /// <param name="expireDate">None: it is kept for good.</param>
    public void Show(TextureCache cache, string? url, string? expireDate)
    {
        Clear();
        if (url is null)
            return;
        if (cache.TryGetCachedEntity(url, out var texture))
        {
            SetTexture(texture);
            return;
        }
        (_cache, _url) = (cache, url);
        cache.EventFileDownloaded += OnDownloaded;
        cache.DownloadToCache(url, expireDate);
    }

    protected override void OnDisable() => Clear();

    private void Clear()
    {
        _cache?.EventFileDownloaded -= OnDownloaded;
        (_cache, _url) = (null, null);
        SetTexture(null);
    }

    // The player may have turned the page meanwhile.
    private void OnDownloaded(string url, Texture texture)
    {
        if (url == _url)
            SetTexture(texture);
    }

    private void SetTexture(Texture? texture)
    {
        _texture?.Release();
        _texture = texture;
        Picture.Sprite = texture is null ? null : new Sprite(texture);
        Picture.Enabled = texture != null;
        Placeholder.SetActive(texture is null);
    }
}
