using Newtonsoft.Json.Linq;
using Tuppets.App;

namespace Tuppets.Progress;

/// <summary>Tells bundles from single rewards, in lists that may hold both.</summary>
[SharedConverter(14)]
public class RewardConverter : JsonCreationConverter<IReward>
{
    public override bool CanConvert(Type objectType) => objectType == typeof(IReward);

    protected override IReward Create(Type objectType, JObject jObject) => (string?)jObject["type"] == "Bundle" ? new VORewardBundle() : new VOReward();
}
