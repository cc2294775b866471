/*
 * Lets several rewards pass as one IReward with a picture and description of their own.
 * RewardManager takes the list apart and grants each entry by its own type.
 */
using Engine;
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>Several rewards that are shown as one.</summary>
public class VORewardBundle : IReward
{
    [JsonProperty("rewards")]
    public List<VOReward> Rewards { get; set => field = value ?? []; } = [];

    [JsonProperty("params")]
    public Dictionary<string, string> Params { get; set => field = value ?? []; } = [];

    [JsonProperty("icon")]
    public string? Icon { get; set; }

    [JsonIgnore]
    public RewardType Type => RewardType.Bundle;

    [JsonIgnore]
    public Sprite? IconSprite
    {
        get
        {
            if (!string.IsNullOrEmpty(Icon))
                return IconUtils.GetIcon(Icon);
            // Without an Icon, a single Product among the rewards is enough for the common
            // products picture; the icon parameter counts only when there is none.
            return IconUtils.GetIcon(Rewards.Exists(reward => reward.Type == RewardType.Product) ? "Bundles/Products" : Params.GetValueOrDefault("icon") ?? "");
        }
    }

    [JsonIgnore]
    public string DescriptionTranslation => Loca.Get("description_" + Params.GetValueOrDefault("bundle_id"));

    public int GetEvolevel() => 0;
}
