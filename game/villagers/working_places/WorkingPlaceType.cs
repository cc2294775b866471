/*
 * Keeps the kinds of work as named objects that can be looked up by their text. Each static
 * property registers its kind through Add while the class is initialised, and the explicit cast
 * finds it again in the shared dictionary. Comparisons go by TypeString, so a kind can also be
 * compared with a plain string. A text has to be added before it can be cast.
 */
namespace Tuppets.Villagers;

/// <summary>What kind of work a place offers. An absent type equals nothing, not even another absent one.</summary>
public sealed class WorkingPlaceType
{
    /// <summary>
    /// Must stay above the static properties: initialisers run in textual order, and theirs call
    /// Add, which writes here.
    /// </summary>
    private static readonly Dictionary<string, WorkingPlaceType> _types = [];

    private WorkingPlaceType(string typeString) => TypeString = typeString;

    public static WorkingPlaceType PRODUCTION_SLOT { get; } = Add("production_slot");

    public static WorkingPlaceType RESEARCH_SLOT { get; } = Add("research_slot");

    public static WorkingPlaceType MATERIAL_SUPPLIER { get; } = Add("material_supplier");

    public static WorkingPlaceType BUILDING { get; } = Add("building");

    public static WorkingPlaceType CONSTRUCTION { get; } = Add("construction");

    public static WorkingPlaceType ANIMAL_HUNT { get; } = Add("animal_hunt");

    public static WorkingPlaceType ANIMAL_LOOT { get; } = Add("animal_loot");

    public static WorkingPlaceType ANIMAL_TAME { get; } = Add("animal_tame");

    public static WorkingPlaceType ANIMAL_COLLECT { get; } = Add("animal_collect");

    public static WorkingPlaceType ENCLOSURE_FEED { get; } = Add("enclosure_feed");

    public static WorkingPlaceType FIELD { get; } = Add("field");

    public static WorkingPlaceType PRAY { get; } = Add("pray");

    public static WorkingPlaceType UPGRADE_BUILDING { get; } = Add("upgrade_building");

    public static WorkingPlaceType REPAIR_SLOT { get; } = Add("repair_slot");

    public static WorkingPlaceType NONE { get; } = Add("none");

    public string TypeString { get; }

    public static WorkingPlaceType Add(string type)
    {
        var added = new WorkingPlaceType(type);
        // Throws if the text is already registered, so one text can't stand for two kinds.
        _types.Add(type, added);
        return added;
    }

    /// <summary>
    /// Throws for null as well as for an unknown text. Case counts: "field" is found, "Field" is
    /// not.
    /// </summary>
    public static explicit operator WorkingPlaceType(string? text) => text != null && _types.TryGetValue(text, out var type)
        ? type
        : throw new InvalidCastException($"Cannot cast {text} to WorkingPlaceType: no type found for {text}");

    public static bool operator ==(WorkingPlaceType? a, WorkingPlaceType? b) => a is not null && a.Equals(b);

    /// <summary>
    /// As the plain negation of ==, this is true when both sides are null; use "is null" to test
    /// for absence.
    /// </summary>
    public static bool operator !=(WorkingPlaceType? a, WorkingPlaceType? b) => !(a == b);

    public static bool operator ==(WorkingPlaceType? a, string? text) => a is not null && text is not null && a.TypeString == text;

    public static bool operator !=(WorkingPlaceType? a, string? text) => !(a == text);

    public override bool Equals(object? obj) => obj is WorkingPlaceType other && other.TypeString == TypeString;

    public override int GetHashCode() => TypeString.GetHashCode();

    public override string ToString() => TypeString;
}
