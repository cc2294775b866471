/*
 * Provides a fixed set of bonus kinds, each one instance with a text key. Add creates and
 * registers them while the type is initialised, and the private constructor keeps others from
 * being made outside. The explicit cast finds the instance for a text and throws on null or an
 * unknown key.
 */
namespace Tuppets.Buildings;

/// <summary>What a finished stage does for its building. An absent type equals nothing, not even another absent one.</summary>
public sealed class UpgradeType
{
    /// <summary>
    /// Must stay above the properties: static initialisers run in textual order, and Add needs the
    /// dictionary.
    /// </summary>
    private static readonly Dictionary<string, UpgradeType> _types = [];

    private UpgradeType(string typeString) => TypeString = typeString;

    public static UpgradeType NONE { get; } = Add("none");

    public static UpgradeType PRODUCTION_SLOT { get; } = Add("production_slot");

    public static UpgradeType PRODUCTION_CAP { get; } = Add("production_cap");

    public static UpgradeType ENERGY_CAP { get; } = Add("energy_cap");

    public static UpgradeType EXPERIENCE_FACTOR { get; } = Add("experience_factor");

    public static UpgradeType SACRIFICE_SPACE { get; } = Add("sacrifice_space");

    public static UpgradeType MAX_SACRIFICES { get; } = Add("max_sacrifices");

    public string TypeString { get; }

    public static explicit operator UpgradeType(string? text) => text != null && _types.TryGetValue(text, out var type)
        ? type
        : throw new InvalidCastException($"Cannot cast {text} to UpgradeType: no type found for {text}");

    public static bool operator ==(UpgradeType? a, UpgradeType? b) => a is not null && a.Equals(b);

    /// <summary>
    /// Plain negation, so two absent types count as different; only "is null" tells that a type is
    /// absent.
    /// </summary>
    public static bool operator !=(UpgradeType? a, UpgradeType? b) => !(a == b);

    /// <summary>
    /// Null on either side gives false before the cast is reached. An unregistered text makes the
    /// cast throw instead of giving false.
    /// </summary>
    public static bool operator ==(UpgradeType? a, string? text) => a is not null && text is not null && a.Equals((UpgradeType)text);

    public static bool operator !=(UpgradeType? a, string? text) => !(a == text);

    public override bool Equals(object? obj) => obj is UpgradeType other && other.TypeString == TypeString;

    public override int GetHashCode() => TypeString.GetHashCode();

    public override string ToString() => TypeString;

    private static UpgradeType Add(string typeString)
    {
        var type = new UpgradeType(typeString);
        // A key used twice throws here, which makes the whole type fail to initialise.
        _types.Add(typeString, type);
        return type;
    }
}
