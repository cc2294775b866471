using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tuppets.Faith;

/// <summary>How far the player is with one painting.</summary>
[JsonConverter(typeof(VOPaintingConverter))]
public class VOPainting
{
    [JsonProperty("painting_id")]
    public string Id { get; set; }

    [JsonIgnore]
    public List<PaintingPartData> PartsData { get; set; } = [];

    /// <summary>The last part is in place, and the wall has yet to make something of it.</summary>
    [JsonIgnore]
    public bool IsCelebrationDue { get; set; }

    public PaintingPartData? GetPart(string partId) => PartsData.Find(part => part.PartId == partId);

    public bool IsComplete(VOPaintingTemplate template) => template.Parts.TrueForAll(part => GetPart(part.Id)?.AlreadyAdded == true);
}

public class PaintingPartData(string partId, bool alreadyAdded, bool pendingActivation, bool ignoreNotAdded)
{
    public string PartId { get; } = partId;

    public bool AlreadyAdded { get; set; } = alreadyAdded;

    /// <summary>It was just added and has not been seen to appear yet.</summary>
    public bool PendingActivation { get; set; } = pendingActivation;

    /// <summary>A copy that is only there to be shown.</summary>
    public bool IgnoreNotAdded { get; } = ignoreNotAdded;

    public int X { get; private set; }

    public int Y { get; private set; }

    public void SetCoordinates(int x, int y) => (X, Y) = (x, y);
}

/// <summary>The server lists only the parts that are in place.</summary>
public class VOPaintingConverter : JsonConverter<VOPainting>
{
    public override bool CanWrite => false;

    public override VOPainting ReadJson(JsonReader reader, Type objectType, VOPainting? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        var painting = JObject.Load(reader);
        return new VOPainting
        {
            Id = (string?)painting["painting_id"] ?? "",
            PartsData = [.. (painting["parts_collected"] as JArray ?? []).Select(part => new PaintingPartData((string)part!, true, false, false))],
        };
    }

    public override void WriteJson(JsonWriter writer, VOPainting? value, JsonSerializer serializer) => throw new NotSupportedException();
}
