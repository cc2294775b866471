using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Faith;

public class VOPaintingTemplate
{
    /// <summary>Parts in a row, and rows.</summary>
    public const int GridSize = 3;

    /// <summary>Also the key of its title.</summary>
    [JsonProperty("_id")]
    public MongoId Id { get; set; }

    public int EvoLevel { get; set; }

    public PaintingThemes Theme { get; set; }

    public List<VOPaintingPartTemplate> Parts { get; set; } = [];

    /// <summary>For the last part.</summary>
    public List<VOReward> Rewards { get; set; } = [];

    /// <summary>Crystals for one missing part.</summary>
    [JsonProperty("part_price")]
    public int PartPrice { get; set; }

    /// <summary>Its place among the paintings of its theme, from 0.</summary>
    [JsonIgnore]
    public int PaintingIndex { get; set; }

    /// <summary>The parts of a theme are counted through all its paintings, from 1.</summary>
    public int GetPartNumber(int x, int y) => (((PaintingIndex * GridSize) + y) * GridSize) + x + 1;
}

public class VOPaintingPartTemplate
{
    /// <summary>Also the name of its picture.</summary>
    [JsonProperty("part_id")]
    public string Id { get; set; }

    /// <summary>Its weight in the draw: a higher one comes more often.</summary>
    public int Rarity { get; set; }

    [JsonProperty("x")]
    public int XPos { get; set; }

    [JsonProperty("y")]
    public int yPos { get; set; }

    [JsonProperty("recycle_rewards")]
    public List<VOReward> RecycleRewards { get; set; } = [];
}
