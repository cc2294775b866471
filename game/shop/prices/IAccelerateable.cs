namespace Tuppets.Shop;

/// <summary>Work that can be finished at once for crystals.</summary>
public interface IAccelerateable
{
    /// <summary>What it costs when nothing is done yet.</summary>
    float CompletionPrice { get; }
}
