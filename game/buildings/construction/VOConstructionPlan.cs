/*
 * Holds what a plan costs, how long it takes, who may work on it and how often it may be built,
 * mostly read from JSON. The same object serves as the recipe of the finished building and as the
 * template of its site. Assigning Resources links each material back to its plan, and MaxCount
 * derives the present limit from the player's level. GetName and GetIcon need only a plan id, so
 * they work without a loaded plan.
 */
using Engine;
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Villagers;

namespace Tuppets.Buildings;

/// <summary>The recipe of a buildable object, and the template of its construction site.</summary>
public class VOConstructionPlan : VOParkObjectTemplate, IConstructionPlan, IWorkingPlaceTemplate
{
    MongoId IUnlockable.Id => id;

    [JsonProperty("lock")]
    public LockType Lock { get; set; }

    [JsonProperty("evolevel")]
    public int EvolutionLevel { get; set; }

    [JsonProperty("construction_time")]
    public int ConstructionTime { get; set; }

    /// <summary>
    /// The links are set on the objects met in this one pass. Assign a real collection: a lazy
    /// sequence could create new, unlinked objects at the next enumeration.
    /// </summary>
    public IEnumerable<VOConstructionPlanResource>? Resources
    {
        get;
        set
        {
            field = value;
            foreach (var resource in value ?? [])
                resource.ConstructionPlan = this;
        }
    }

    public ConstructionCategory Category { get; set; }

    [JsonProperty("needed_food")]
    public int NeededFood { get; set; }

    [JsonProperty("durability_loss")]
    public float DurabilityLoss { get; set; }

    [JsonProperty("experience_gain")]
    public float ExperienceGain { get; set; }

    [JsonProperty("skill_types")]
    public List<SkillType>? ValidSkills { get; set; }

    [JsonProperty("activity_types")]
    public List<ActivityType>? ActivityTypes { get; set; }

    [JsonProperty("life_phases")]
    public List<uint> ValidLifePhases { get; set; } = [];

    [JsonProperty("max_counts")]
    public List<ConstructionMaxCount>? MaxCounts { get; set; }

    [JsonProperty("completion_price")]
    public float CompletionPrice { get; set; }

    /// <summary>
    /// Steps add up instead of replacing each other: with 2 from level 1, 1 from level 3 and 4 from
    /// level 5, a player at level 3 may have 2 + 1 = 3. Without a list the result is -1, which
    /// stands for any number.
    /// </summary>
    [JsonIgnore]
    public int MaxCount => MaxCounts?.Where(step => step.EvoLevel <= ServiceLocator.Get<IEvoLevelProvider>().EvoLevel?.Level).Sum(step => step.Count) ?? -1;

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
        // With useDefault false a missing picture gives null and no warning, so a caller can
        // simply probe for one.
        if (icon != null || !useDefault)
            return icon;
        Logger.Log("no sprite found for constructionPlan: " + constructionPlanId, LogLevel.Warning);
        return World.Current.Assets.Load<Sprite>("Sprites/Icons/build_icon");
    }
}

/// <summary>One material of a plan. It may be crystals.</summary>
public class VOConstructionPlanResource
{
    [JsonProperty("product_id")]
    public string ProductId { get; set; } = "";

    public int Count { get; set; }

    /// <summary>
    /// Left out of the JSON because plan and material refer to each other, which would be a loop
    /// for the serializer.
    /// </summary>
    [JsonIgnore]
    public IConstructionPlan? ConstructionPlan { get; set; }
}

/// <summary>So many more may be built from a level on.</summary>
public class ConstructionMaxCount
{
    /// <summary>
    /// The lowest level at which Count is added to the limit.
    /// </summary>
    [JsonProperty("evolevel")]
    public int EvoLevel { get; set; }

    public int Count { get; set; }
}
