using Engine;
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Buildings;

/// <summary>The recipe of a buildable object, and the template of its construction site.</summary>
public class VOConstructionPlan : VOParkObjectTemplate, IUnlockable
{
    MongoId IUnlockable.Id => id;

    [JsonProperty("lock")]
    public LockType Lock { get; set; }

    [JsonProperty("evolevel")]
    public int EvolutionLevel { get; set; }

    /// <summary>In seconds.</summary>
    [JsonProperty("construction_time")]
    public int ConstructionTime { get; set; }

    [JsonProperty("needed_food")]
    public int NeededFood { get; set; }

    [JsonProperty("durability_loss")]
    public float DurabilityLoss { get; set; }

    [JsonProperty("experience_gain")]
    public float ExperienceGain { get; set; }

    [JsonProperty("life_phases")]
    public List<uint> ValidLifePhases { get; set; } = [];

    [JsonProperty("completion_price")]
    public float CompletionPrice { get; set; }

    /// <summary>A plan is its own: what the server sends here is ignored.</summary>
    public override string construction_plan_id
    {
        get => id;
        set { }
    }

    public static string GetName(string constructionPlanId) => Loca.Get("construction_plan_" + constructionPlanId + "_name");

    /// <param name="useDefault">A plan without a picture gets the hammer; else none.</param>
    public static Sprite? GetIcon(string constructionPlanId, bool useDefault)
    {
        var icon = World.Current.Assets.TryLoad<Sprite>("Sprites/Icons/constructions/" + constructionPlanId);
        if (icon != null || !useDefault)
            return icon;
        Logger.Log("no sprite found for constructionPlan: " + constructionPlanId, LogLevel.Warning);
        return World.Current.Assets.Load<Sprite>("Sprites/Icons/build_icon");
    }
}
