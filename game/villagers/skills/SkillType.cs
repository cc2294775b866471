/*
 * Keeps the kinds of work as a closed set of objects: the private constructor enters each in
 * _types, and text becomes one of them through the implicit cast. Equality goes by TypeString.
 * CreateSkillBySkillType picks the class that does the work of a type and gives it its template;
 * SkillConverter calls it to rebuild a villager's skills, ImproveSkillsCommand to add a new one.
 */
using Tuppets.Animals;

namespace Tuppets.Villagers;

/// <summary>A kind of work in which villagers get better. An absent type equals nothing, not even another absent one.</summary>
public sealed class SkillType
{
    /// <summary>
    /// Must stay above the types. Static initialisers run from top to bottom, and each constructor
    /// call below adds to this table.
    /// </summary>
    private static readonly Dictionary<string, SkillType> _types = [];

    private SkillType(string typeString)
    {
        TypeString = typeString;
        // Add throws if a text is used twice, and then the whole class fails to initialise.
        _types.Add(typeString, this);
    }

    public static SkillType NONE { get; } = new("none");

    public static SkillType HARVEST_FOOD { get; } = new("harvest_food");

    public static SkillType HARVEST_MATERIAL { get; } = new("harvest_material");

    public static SkillType PRODUCE { get; } = new("produce");

    public static SkillType CONSTRUCT { get; } = new("construct");

    public static SkillType WISDOM_SCIENCE { get; } = new("wisdom_science");

    public static SkillType WISDOM_RELIGION { get; } = new("wisdom_religion");

    public static SkillType FARMING_STOCKS { get; } = new("farming_stocks");

    public static SkillType FARMING_CROPS { get; } = new("farming_crops");

    public static SkillType HUNTING_WEAPONS { get; } = new("hunting_weapons");

    /// <summary>Known to the server; nobody learns it.</summary>
    public static SkillType HUNTING_TRAPS { get; } = new("hunting_traps");

    public string TypeString { get; }

    /// <summary>
    /// Case counts: "produce" gives PRODUCE, "Produce" throws.
    /// </summary>
    public static implicit operator SkillType(string text) => _types.TryGetValue(text, out var type)
        ? type
        : throw new InvalidCastException($"Cannot cast {text} to SkillType: no type found for {text}");

    public static bool operator ==(SkillType? a, SkillType? b) => a is not null && a.Equals(b);

    public static bool operator !=(SkillType? a, SkillType? b) => !(a == b);

    /// <summary>
    /// The cast runs before the comparison, so text that names no type throws instead of giving
    /// false. If either side is null, the answer is false without a cast.
    /// </summary>
    public static bool operator ==(SkillType? a, string? text) => a is not null && text is not null && a == (SkillType)text;

    public static bool operator !=(SkillType? a, string? text) => !(a == text);

    /// <returns>None for a type that nobody learns.</returns>
    public static ISkill? CreateSkillBySkillType(SkillType type, VOSkillTemplate? template)
    {
        // Matches the texts, since case labels must be constants and the properties above aren't.
        // The type argument decides at which place the skill may be activated. "none" and
        // "hunting_traps" fall through to null.
        ISkill? skill = type.TypeString switch
        {
            "harvest_food" => new HarvestFoodSkill(),
            "harvest_material" => new HarvestMaterialSkill(),
            "construct" or "produce" or "wisdom_religion" or "wisdom_science" => new WorkBonusSkill(),
            "farming_crops" => new LootAndWorkBonusSkill<FieldDataProvider>(),
            "farming_stocks" => new LootAndWorkBonusSkill<AnimalCollectModule>(),
            "hunting_weapons" => new LootAndWorkBonusSkill<LootProvider>(),
            _ => null,
        };
        skill?.Template = template!;
        return skill;
    }

    public override bool Equals(object? obj) => obj is SkillType other && other.TypeString == TypeString;

    /// <summary>
    /// Must go by the same text as Equals, or equal types would get lost in hash tables.
    /// </summary>
    public override int GetHashCode() => TypeString.GetHashCode();

    public override string ToString() => TypeString;
}
