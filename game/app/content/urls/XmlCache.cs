/*
 * Downloads texts and keeps them as UTF-8 in a folder below Cache/XML. The routine waits for the
 * request, hands the text to the base class for storing and then raises the event; a network error
 * ends it before both.
 */
using System.Collections;
using System.Text;
using Engine;

namespace Orvane.Cache;

/// <summary>Keeps texts of the content server.</summary>
public class XmlCache : AbstractCache<string>
{
    public override event Action<string, string>? EventFileDownloaded;

    public override string PathToCache() => World.Settings.DataFolder + "/Cache/XML/" + CacheName + "/";

    public override void AddToCache(string url, string instance, string? expireDate) => AddToCache(url, Encoding.UTF8.GetBytes(instance), expireDate, false);

    public override string ObjectFromBytes(byte[] bytes) => Encoding.UTF8.GetString(bytes);

    public override IEnumerator DownloadAndCache(string url, string? expireDate)
    {
        var request = World.System<Web>().Get(url);
        yield return request;
        if (request.IsNetworkError)
        {
            World.Log.Write(request.Error);
            yield break;
        }
        // Storing comes first, so a listener that asks the cache for this address can already find
        // it.
        AddToCache(url, request.Text, expireDate);
        EventFileDownloaded?.Invoke(url, request.Text);
    }
}
