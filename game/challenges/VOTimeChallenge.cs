using Newtonsoft.Json;

namespace Tuppets.Challenges;

public class VOTimeChallenge
{
    [JsonProperty("template_id")]
    public string TemplateId { get; set; }
}
