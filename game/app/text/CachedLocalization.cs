using Modules.Cache;
using Tuppets.Core;

namespace Tuppets.App;

/// <summary>Keeps the chunks on the device and has only those sent that have changed.</summary>
public class CachedLocalization(UtilService utilService, IMessageBus bus) : Localization(utilService, bus)
{
    private readonly SerializeCache<AnnoyingIosHashtable> _cache = new("localization");

    public override void LoadTablePart(string language)
        => _utilService.GetLocalizationPart(LOCA_CHUNK_SIZE, NextChunk, language, _cache.GetChecksum(GetCurrentIdentifier()));

    public override AnnoyingIosHashtable? GetData(GetLocalizationTableResponse response)
    {
        var identifier = GetCurrentIdentifier();
        if (response.ChecksumMatches)
        {
            Logger.Log("[Cache]Using loca chunk from cache: " + identifier, LogLevel.Trace);
            if (_cache.Read(identifier)?.Data is { } kept)
                return kept;
            // Without a record there is no checksum either, so this time the texts are sent.
            LoadTablePart(DeviceLanguage);
            return null;
        }
        Logger.Log($"[Cache]Loca chunk could not be loaded from cache: {identifier}, Checksum Matches: {response.ChecksumMatches}", LogLevel.Warning);
        var chunk = response.Loca ?? [];
        _cache.Write(identifier, chunk, response.Checksum);
        return chunk;
    }

    private string GetCurrentIdentifier() => FormattableString.Invariant($"{LOCA_CHUNK_SIZE}_{NextChunk}");
}
