using Newtonsoft.Json;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.Faith;

/// <summary>A box with one part of a painting in it.</summary>
public interface IPaintingBox
{
    /// <summary>The product that it is; many boxes share it.</summary>
    MongoId PaintingBoxId { get; }

    /// <summary>Empty until the part is drawn.</summary>
    string PartId { get; set; }

    IPaintingBoxTemplate? Template { get; set; }
}

/// <summary>Marks a product as a kind of box.</summary>
public interface IPaintingBoxTemplate : IProductTemplateExtension
{
    MongoId Id { get; }

    /// <summary>The paintings whose parts it holds.</summary>
    PaintingThemes Theme { get; set; }
}

public class VOPaintingBox : IPaintingBox, IUserProductExtension
{
    [JsonProperty("painting_box_id")]
    public MongoId PaintingBoxId { get; set; }

    [JsonProperty("part_id")]
    public string PartId { get; set; } = "";

    [JsonIgnore]
    public IPaintingBoxTemplate? Template { get; set; }

    [JsonIgnore]
    public IUserProduct UserProduct { get; set; }
}

public class VOPaintingBoxTemplate : IPaintingBoxTemplate
{
    public MongoId Id { get; set; }

    public PaintingThemes Theme { get; set; }

    public IProductTemplate ProductTemplate { get; set; }
}
