namespace Tuppets.Progress;

/// <summary>A record with loot that the server has rolled in advance.</summary>
public interface IRandomRewardProvider
{
    /// <summary>None between collecting and the server's answer.</summary>
    List<VOReward>? next_rewards { get; set; }
}
