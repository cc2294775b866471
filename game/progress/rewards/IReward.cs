namespace Tuppets.Progress;

/// <summary>Everything that can stand in a list of rewards.</summary>
public interface IReward
{
    Dictionary<string, string> Params { get; }

    RewardType Type { get; }
}
