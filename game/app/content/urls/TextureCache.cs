/*
 * Downloads pictures and keeps them in a folder of their own below Cache/Textures. The routine
 * waits for the request, decodes the bytes, stores the picture through the base class and then
 * raises the event. When the request or the decoding fails, it logs a line and ends without
 * either.
 */
using System.Collections;
using Engine;

namespace Orvane.Cache;

/// <summary>Keeps pictures of the publisher's news. They are stored as PNG, whatever they came as.</summary>
public class TextureCache : AbstractCache<Texture>
{
    public override event Action<string, Texture>? EventFileDownloaded;

    public override string PathToCache() => World.Settings.DataFolder + "/Cache/Textures/" + CacheName + "/";

    /// <summary>
    /// False for overwrite: a picture that is already there keeps its file and its old expiry date.
    /// </summary>
    public override void AddToCache(string url, Texture instance, string? expireDate) => AddToCache(url, instance.Encode(), expireDate, false);

    public override Texture ObjectFromBytes(byte[] bytes) => Texture.FromFile(bytes);

    public override IEnumerator DownloadAndCache(string url, string? expireDate)
    {
        var request = World.System<Web>().Get(url);
        yield return request;
        var texture = new Texture(2, 2);
        if (request.IsNetworkError || request.IsHttpError || !texture.Load(request.Bytes))
        {
            World.Log.Write(request.Error.Length > 0 ? request.Error : "no picture: " + url);
            yield break;
        }
        AddToCache(url, texture, expireDate);
        EventFileDownloaded?.Invoke(url, texture);
    }
}
