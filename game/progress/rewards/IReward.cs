using Engine;

namespace Tuppets.Progress;

/// <summary>Everything that can stand in a list of rewards.</summary>
public interface IReward
{
    Dictionary<string, string> Params { get; }

    RewardType Type { get; }

    Sprite? IconSprite { get; }

    /// <summary>For tool tips.</summary>
    string DescriptionTranslation { get; }

    /// <summary>The epoch from which on it can be used.</summary>
    int GetEvolevel();
}
