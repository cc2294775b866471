using Tuppets.App;
using Tuppets.Park;

namespace Tuppets.Progress;

/// <summary>A module of the cave that keeps decorations. One may be put there before the server has told what it will bring.</summary>
public interface IDecorationStore
{
    /// <summary>Sets it for every stored decoration with that id.</summary>
    void SetNextRewards(MongoId decorationId, EpochTime? chargeTime, List<VOReward>? rewards);
}
