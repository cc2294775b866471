/*
 * Defines a fixed set of building types, each a single instance that Add creates and registers
 * under its text. The constructor is private, so a text becomes a type only through the explicit
 * cast, which searches that register. Equality and hash code both go by the text.
 */
namespace Tuppets.Park;

/// <summary>What a building is for. An absent type equals nothing, not even another absent one.</summary>
public sealed class BuildingType
{
    /// <summary>
    /// Has to stand above the types: static initialisers run from top to bottom, and Add already
    /// writes here.
    /// </summary>
    private static readonly Dictionary<string, BuildingType> _types = [];

    private BuildingType(string typeString) => TypeString = typeString;

    public static BuildingType PRODUCTION { get; } = Add("production");

    public static BuildingType RESEARCH { get; } = Add("research");

    public static BuildingType GATHERING { get; } = Add("gathering");

    public static BuildingType HOUSE { get; } = Add("house");

    public static BuildingType EXTENSION { get; } = Add("extension");

    public static BuildingType OTHER { get; } = Add("other");

    public static BuildingType POPULATION { get; } = Add("population");

    public static BuildingType STORAGE { get; } = Add("storage");

    public static BuildingType FOODSTORAGE { get; } = Add("foodstorage");

    public static BuildingType EVENTBUILDING { get; } = Add("eventbuilding");

    public static BuildingType REPAIR { get; } = Add("repair");

    public static BuildingType CAVE { get; } = Add("cave");

    public static BuildingType SACRIFICE { get; } = Add("sacrifice");

    public string TypeString { get; }

    /// <summary>
    /// Case counts: "house" is found, "House" throws, and so does null.
    /// </summary>
    public static explicit operator BuildingType(string? text) => text != null && _types.TryGetValue(text, out var type)
        ? type
        : throw new InvalidCastException($"Cannot cast {text} to BuildingType: no type found for {text}");

    public static bool operator ==(BuildingType? a, BuildingType? b) => a is not null && a.Equals(b);

    /// <summary>
    /// True for two nulls as well, so absence has to be tested with "is null".
    /// </summary>
    public static bool operator !=(BuildingType? a, BuildingType? b) => !(a == b);

    /// <summary>
    /// The text is cast first, so one that names no type throws instead of giving false; null on
    /// either side gives false before that.
    /// </summary>
    public static bool operator ==(BuildingType? a, string? text) => a is not null && text is not null && a.Equals((BuildingType)text);

    public static bool operator !=(BuildingType? a, string? text) => !(a == text);

    public override bool Equals(object? obj) => obj is BuildingType other && other.TypeString == TypeString;

    public override int GetHashCode() => TypeString.GetHashCode();

    public override string ToString() => TypeString;

    /// <summary>
    /// A text used twice makes the dictionary throw, so no two types can share one.
    /// </summary>
    private static BuildingType Add(string typeString)
    {
        var type = new BuildingType(typeString);
        _types.Add(typeString, type);
        return type;
    }
}
