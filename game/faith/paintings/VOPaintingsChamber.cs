using Newtonsoft.Json;

namespace Tuppets.Faith;

public class VOPaintingsChamber : VOContainerChamber
{
    public List<VOPainting> Paintings { get; set => field = value ?? []; } = [];

    public List<VOPaintingBox> Boxes { get; set => field = value ?? []; } = [];

    /// <summary>The kinds of the boxes whose parts are still to be drawn, one entry for each box.</summary>
    [JsonProperty("pending_boxes")]
    public List<string> PendingBoxes { get; set => field = value ?? []; } = [];

    /// <summary>The game has just added this chamber to an older cave.</summary>
    [JsonIgnore]
    public bool FirstActionRequired { get; set; }

    /// <summary>From here on each template has its painting, and each of its parts a record with its place.</summary>
    public void Complete(IEnumerable<VOPaintingTemplate> templates)
    {
        foreach (var template in templates)
        {
            if (Paintings.Find(known => template.Id == known.Id) is not { } painting)
                Paintings.Add(painting = new VOPainting { Id = template.Id });
            foreach (var part in template.Parts)
            {
                if (painting.GetPart(part.Id) is not { } data)
                    painting.PartsData.Add(data = new PaintingPartData(part.Id, false, false, false));
                data.SetCoordinates(part.XPos, part.yPos);
            }
        }
        Paintings = [.. Paintings.OrderBy(painting => painting.Id, StringComparer.Ordinal)];
    }
}
