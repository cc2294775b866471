/*
 * Holds one villager's record, read and written as JSON, along with state that stays out of it,
 * such as the name, the assigned place and the skill bonus. Abilities and looks are worked out on
 * each call: GetEquipment reads the inventory's slots, and GetActivityTypes and GetBodyParts build
 * on it. During work, skills change _skillBonus through AddSkillBonus and RemoveSkillBonus, and
 * GetWorkBonus turns it into a factor.
 */
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Villagers;

/// <summary>A villager as the server keeps it.</summary>
public class VOEmployee : IEmployee
{
    public const string ICON_WORKER_MISSING = "missing_worker_icon";
    public const string ICON_UPGRADE_WORKER_MISSING = "upgrade_missing_worker_icon";
    public const string ICON_FOOD_NEEDED = "icon_food_needed";
    public const string ICON_WRONG_LIFE_PHASE = "icon_wrong_life_phase";
    public const string ICON_WRONG_LIFE_PHASE_TOO_OLD = "icon_wrong_life_phase_too_old";

    private const string PartnerAge = "employee_needs_partner_start_age";

    /// <summary>
    /// The sum of the bonuses now in force. With 0.1 and 0.2 added, GetWorkBonus gives 1.3.
    /// </summary>
    private float _skillBonus;

    public MongoId _id { get; set; }

    public virtual Gender Gender { get; set; }

    [JsonIgnore]
    public virtual IEmployeeName? Name { get; set; }

    [JsonProperty("employee_name_id")]
    public virtual string? EmployeeNameId { get; set; }

    [JsonProperty("working_place_id")]
    public virtual string? WorkingPlaceId { get; set; }

    [JsonProperty("working_place_type")]
    public virtual WorkingPlaceType? workingPlaceType { get; set; } = WorkingPlaceType.NONE;

    [JsonIgnore]
    public virtual IWorkingPlace? AssignedWorkingPlace { get; set; }

    [JsonProperty("assigned_time")]
    public virtual EpochTime? AssignedTime { get; set; }

    [JsonProperty("living_place_id")]
    public virtual MongoId? LivingPlaceId { get; set; }

    [JsonProperty("worker_type")]
    public virtual WorkerType WorkerType { get; set; }

    /// <summary>
    /// A null in the record becomes an empty list, so readers need no check.
    /// </summary>
    public virtual List<MongoId> Parents { get; set => field = value ?? []; } = [];

    public virtual VOColorScheme Colors { get; set; } = new();

    public virtual List<string> Parts { get; set => field = value ?? []; } = [];

    public virtual VOExperience Experience { get; set; } = new();

    public virtual ulong Age { get; set; }

    [JsonProperty("life_phase")]
    public virtual uint LifePhase { get; set; }

    [JsonProperty("life_span")]
    public virtual ulong LifeSpan { get; set; }

    /// <summary>Knows whose it is.</summary>
    public VOEmployeeInventory? Inventory
    {
        get;
        set
        {
            // The old inventory is let go before the new one is bound. The other way round,
            // assigning the same inventory again would leave it without an owner.
            field?.Employee = null;
            field = value;
            value?.Employee = this;
        }
    }

    [JsonProperty(ItemConverterType = typeof(SkillConverter))]
    public List<ISkill> skills { get; set => field = value ?? []; } = [];

    /// <summary>The server uses both names.</summary>
    public MongoId id
    {
        get => _id;
        set => _id = value;
    }

    [JsonIgnore]
    public virtual string Id
    {
        get => _id;
        set { }
    }

    [JsonIgnore]
    public virtual IEnumerable<ISkill> Skills => skills;

    [JsonIgnore]
    public virtual bool IsWorking => WorkingPlaceId != null;

    /// <summary>
    /// A home whose id holds no value counts as no home.
    /// </summary>
    [JsonIgnore]
    public virtual bool NeedsPartnerAgeReached => Age >= Const.Get(PartnerAge) && LivingPlaceId is { Value: not null };

    IEmployeeInventory? IEmployee.Inventory => Inventory;

    /// <summary>
    /// Empty slots are dropped, and without an inventory the result is empty.
    /// </summary>
    public virtual IEnumerable<IEquipment> GetEquipment() => Inventory?.Slots.Select(slot => slot.Equipment).OfType<IEquipment>() ?? [];

    public virtual IEnumerable<ActivityType> GetActivityTypes() =>
        GetEquipment().Where(piece => piece.Durability > 0).SelectMany(piece => piece.Template?.ActivityTypes ?? []).Distinct();

    public virtual IEnumerable<string> GetBodyParts()
    {
        // Made an array so that the equipment is walked once and not again for each part.
        // Durability isn't asked, so worn-out clothes still show.
        var worn = GetEquipment().Select(piece => piece.Template?.GetExtensionData<IClothingTemplate>()?.VariantId).OfType<string>().ToArray();
        // The first worn variant of the same kind takes the part's place: "hair_cap_1" replaces
        // "hair_02", as both are of kind "hair". Clothes of a kind that Parts lacks don't appear.
        return Parts.Select(part => Array.Find(worn, variant => KindOf(variant) == KindOf(part)) ?? part);
    }

    public virtual void AddSkill(ISkill skill) => skills.Add(skill);

    public virtual float GetWorkBonus() => 1 + _skillBonus;

    public virtual void AddSkillBonus(float bonus) => _skillBonus += bonus;

    /// <summary>
    /// Stops at 0, so that rounding in the sums can't push the work bonus below 1.
    /// </summary>
    public virtual void RemoveSkillBonus(float bonus) => _skillBonus = Math.Max(0, _skillBonus - bonus);

    public virtual void SetXPFactor(float newFactor) => Experience.BonusFactor = newFactor;

    /// <summary>
    /// Cuts at the first underscore only; a part without one is its own kind.
    /// </summary>
    private static string KindOf(string part) => part.Split('_', 2)[0];
}
