/*
 * Stores downloads in files named by a hash of their address, and an index that leads from address
 * to file. LoadCache comes first: it sets the name that decides the folder and replaces the index
 * in memory. Subclasses download and convert between bytes and T; their AddToCache ends in the
 * overload for bytes here, which writes the file, updates the entry and saves the index. With an
 * empty data folder nothing is written and nothing is found.
 */
using System.Collections;
using System.Globalization;
using System.IO;
using System.Security.Cryptography;
using Engine;
using Newtonsoft.Json;

namespace Orvane.Cache;

/// <summary>Keeps what was downloaded, by its address, in a folder with an index.</summary>
public abstract class AbstractCache<T> : Component
    where T : class
{
    private const string IndexFile = "cache.json";

    private CacheWrapper _index = new();

    /// <summary>After a download of its own, with the address.</summary>
    public abstract event Action<string, T>? EventFileDownloaded;

    public string CacheName { get; private set; } = "Default";

    public bool IsLogging { get; set; }

    private string DataFolder => World.Settings.DataFolder;

    /// <summary>Ends with a slash.</summary>
    public virtual string PathToCache() => DataFolder + "/Cache/" + CacheName + "/";

    public abstract void AddToCache(string url, T instance, string? expireDate);

    public abstract IEnumerator DownloadAndCache(string url, string? expireDate);

    public abstract T ObjectFromBytes(byte[] bytes);

    public void LoadCache(string cacheName)
    {
        CacheName = cacheName;
        // Starting from an empty index keeps entries of a cache loaded before from showing up
        // under the new name when its file is missing or unreadable.
        _index = new CacheWrapper();
        if (DataFolder.Length == 0 || !File.Exists(PathToCache() + IndexFile))
            return;
        try
        {
            _index = JsonConvert.DeserializeObject<CacheWrapper>(File.ReadAllText(PathToCache() + IndexFile)) ?? _index;
            // Null entries and those without an Obj must go now, because Find reads entry.Key and
            // HasExpired reads the entity without a test.
            _index.CachedFiles.RemoveAll(entry => entry?.Obj is null);
        }
        catch (Exception fault) when (fault is JsonException or IOException or UnauthorizedAccessException)
        {
            World.Log.Warn($"[Cache] - The index of {CacheName} can't be read and starts anew: {fault.Message}");
        }
    }

    public void SaveCache()
    {
        if (DataFolder.Length > 0)
            SafeFile.Write(PathToCache() + IndexFile, System.Text.Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(_index)));
    }

    /// <summary>Whether or not it has expired.</summary>
    public bool HasCached(string url) => Find(url) is { } entry && FileOf(entry) is { } file && File.Exists(file);

    public bool TryGetCachedEntity(string url, out T? instance)
    {
        instance = null;
        if (!HasCached(url))
            return false;
        // HasCached only shows that the file exists. If reading or converting it fails in one of
        // the ways caught here, instance stays null and the caller gets false, just as for an
        // unknown address.
        try
        {
            instance = ObjectFromBytes(Read(Find(url)!));
        }
        catch (Exception fault) when (fault is IOException or InvalidDataException or UnauthorizedAccessException or FormatException)
        {
            World.Log.Warn($"[Cache] - {url} can't be read any more: {fault.Message}");
        }
        return instance != null;
    }

    public void AddToCache(string url, byte[] bytes, string? expireDate, bool overwrite)
    {
        if (DataFolder.Length == 0 || (HasCached(url) && !overwrite))
            return;
        var name = GetUrlHash(url);
        // The file comes before the index: when writing it fails, the index stays as it was and
        // gains no entry for a missing file.
        if (!SafeFile.Write(PathToCache() + name, bytes))
            return;
        var hash = HashOf(bytes);
        // An address can be known here because it is overwritten or because its file has vanished.
        // Its entry is reused, so the address stays single in the index and CreationTimestamp
        // keeps its first value.
        if (Find(url) is { } known)
        {
            (known.Hash, known.ExpireDate) = (hash, expireDate);
        }
        else
        {
            var created = (int)new DateTimeOffset(World.Time.DeviceUtc).ToUnixTimeSeconds();
            var entity = new CacheEntity { ExpireDate = expireDate, Hash = hash, FileName = name, Url = url, CreationTimestamp = created };
            _index.CachedFiles.Add(new UrlEntityPair { Key = url, Obj = entity });
        }
        SaveCache();
    }

    public void RemoveFromCache(string url)
    {
        if (Find(url) is not { } entity)
            return;
        if (FileOf(entity) is { } file)
            SafeFile.Delete(file);
        _index.CachedFiles.RemoveAll(entry => entry.Key == url);
        SaveCache();
    }

    /// <summary>Drops what has expired, with its files.</summary>
    public void CleanUpCache()
    {
        if (IsLogging)
            World.Log.Write("[Cache] - Cleaning up cache");
        // HasExpired also deletes the file of an entry that it reports, so it must not be used as
        // a mere question. The index is written only when an entry went.
        if (_index.CachedFiles.RemoveAll(entry => HasExpired(entry.Obj)) > 0)
            SaveCache();
    }

    public void DownloadToCache(string url, string? expireDate = null) => StartRoutine(DownloadAndCache(url, expireDate));

    /// <summary>A name that stays the same in every run.</summary>
    public static string GetUrlHash(string url)
    {
        // This is FNV-1a with 32 bits, taken over whole chars, and the product is meant to wrap:
        // "a" gives "E40C292C". string.GetHashCode would not do, since it differs between runs.
        var hash = 2166136261;
        foreach (var letter in url)
            hash = (hash ^ letter) * 16777619;
        // FileOf accepts only upper-case hex digits, so a change to "x" would make names with
        // letters impossible to find.
        return hash.ToString("X", CultureInfo.InvariantCulture);
    }

    private bool HasExpired(CacheEntity entity)
    {
        if (string.IsNullOrEmpty(entity.ExpireDate))
            return false;
        if (string.IsNullOrEmpty(entity.FileName) || string.IsNullOrEmpty(entity.Url))
            return true;
        // An unreadable date counts as expired, and so does one that equals the present. TryParse
        // turns a time with a zone into local time, hence the local clock: 10:00:00Z becomes 12:00
        // on a device two hours ahead of UTC.
        var isDate = DateTime.TryParse(entity.ExpireDate, CultureInfo.InvariantCulture, out var date);
        if (isDate && date > World.Time.DeviceUtc.ToLocalTime())
            return false;
        if (IsLogging)
            World.Log.Write($"[Cache] - Deleting file {entity.Url} because file was expired!");
        if (FileOf(entity) is { } file)
            SafeFile.Delete(file);
        return true;
    }

    // A damaged file goes, so that the next download can take its place.
    private byte[] Read(CacheEntity entity)
    {
        // Never null here, as the only caller has asked HasCached, which needs a file name too.
        var file = FileOf(entity)!;
        var bytes = File.ReadAllBytes(file);
        if (!string.IsNullOrEmpty(entity.Hash) && entity.Hash != HashOf(bytes))
        {
            SafeFile.Delete(file);
            throw new InvalidDataException("The file is damaged.");
        }
        return bytes;
    }

    private static string HashOf(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes));

    private CacheEntity? Find(string url) => _index.CachedFiles.Find(entry => entry.Key == url)?.Obj;

    // Only names that this class has given are followed: an index from elsewhere must not lead out of the folder.
    private string? FileOf(CacheEntity entity)
        => entity.FileName is { Length: > 0 } name && name.All(char.IsAsciiHexDigitUpper) && DataFolder.Length > 0 ? PathToCache() + name : null;
}
