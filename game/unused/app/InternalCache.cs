/*
 * Reads cache records from the game's assets instead of from written files. GetFileName builds the
 * asset path from folder, cache name and identifier, and InternalRead loads and unpacks what lies
 * there. Writing only logs a warning, and clearing does nothing.
 */
using System.IO;
using Engine;
using Tuppets.Core;

namespace Modules.Cache;

/// <summary>Records that were shipped with the game. They can only be read.</summary>
public class InternalCache<DataType>(string cacheName) : SerializeCache<DataType>(cacheName, "Cache")
{
    public bool SuccessfullyUsed { get; private set; }

    /// <summary>
    /// Doesn't look for the record: true means only that caching is on, and a missing asset shows
    /// up as FileNotFoundException in InternalRead.
    /// </summary>
    public override bool HasData(string identifier) => USE_CACHING;

    public override void ClearCache(string identifier)
    {
    }

    public override string GetFileName(string identifier) => _folder + "/" + _cacheName + "_" + identifier;

    protected override void InternalWrite(string identifier, SerializedCacheData<DataType> record)
        => Logger.Log("[Cache]Internal cache not writable. Tried to write to internal cache: " + identifier, LogLevel.Warning);

    protected override SerializedCacheData<DataType> InternalRead(string identifier)
    {
        var path = GetFileName(identifier);
        Logger.Log("[Cache]Trying to read data from internal cache: " + path);
        var record = Unpack((World.Current.Assets.TryLoad<TextAsset>(path) ?? throw new FileNotFoundException("There is no " + path)).Bytes);
        // Reached only if loading and unpacking didn't throw.
        SuccessfullyUsed = true;
        return record;
    }
}
