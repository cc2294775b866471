/*
 * Describes an idea as loaded from JSON: its level, prerequisites, materials and rewards, with
 * helpers for its text and icon.
 */
using Engine;
using Newtonsoft.Json;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Workshops;

public class VOResearch : VOWorkTemplate, IResearch
{
    public int EvoLevel { get; set; }

    /// <summary>
    /// Null becomes an empty list, so that callers can search it unchecked; an idea without
    /// prerequisites then passes TrueForAll.
    /// </summary>
    [JsonProperty("prerequisites")]
    public List<MongoId> PrerequisiteIdentifiers { get; set => field = value ?? []; } = [];

    public VOReward[] Rewards { get; set => field = value ?? []; } = [];

    /// <summary>
    /// May be null; read ProductSources instead, which then gives an empty sequence.
    /// </summary>
    public List<VOProductConversionEntry>? Sources { get; set; }

    [JsonIgnore]
    public IEnumerable<IProductConversionEntry> ProductSources => Sources ?? [];

    /// <summary>A text, with a line below it for each thing that the idea makes faster.</summary>
    public static string WithBonus(string text, IResearch? research) =>
        string.Join('\n', (research?.Rewards ?? []).Where(reward => reward.Type == RewardType.Boost).Select(reward => reward.DescriptionTranslation).Prepend(text));

    public static Sprite? GetIcon(string id) => IconUtils.GetIcon("research/" + id);
}
