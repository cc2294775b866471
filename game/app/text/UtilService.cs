using Tuppets.Core;

namespace Tuppets.App;

/// <summary>Constants and texts. Every service that needs them has an instance of its own, and so hears its own replies only.</summary>
public class UtilService : BaseService
{
    public readonly DunmarJsonCall<GetGameConstantsTableResponse> getGameConstantsTable;
    public readonly DunmarJsonCall<GetLocalizationResponse> getLocalization;
    public readonly DunmarJsonCall<GetLocalizationTableResponse> getLocalizationPart;

    public UtilService(IRemoteServices remoteServices) : base(remoteServices, "util")
    {
        getGameConstantsTable = new DunmarJsonCall<GetGameConstantsTableResponse>(this, "getGameConstantsTable");
        getLocalization = new DunmarJsonCall<GetLocalizationResponse>(this, "getLocalization");
        getLocalizationPart = new DunmarJsonCall<GetLocalizationTableResponse>(this, "getLocalizationPart");
    }

    public void GetGameConstantsTable() => Send(getGameConstantsTable);

    public void GetLocalization(string hash, string language) => Send(getLocalization, hash, language);

    /// <summary>The server wants the checksum before the language.</summary>
    public void GetLocalizationPart(int chunkSize, int nextChunk, string language, string? checkSum)
        => Send(getLocalizationPart, chunkSize, nextChunk, checkSum, language);
}
