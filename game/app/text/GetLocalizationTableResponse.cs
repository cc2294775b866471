using Newtonsoft.Json;

namespace Tuppets.App;

/// <summary>A chunk of the table of texts.</summary>
public class GetLocalizationTableResponse : ICacheResponse
{
    public AnnoyingIosHashtable Loca { get; set; }

    public string Checksum { get; set; }

    [JsonProperty("checksum_matches")]
    public bool ChecksumMatches { get; set; }
}
