namespace Tuppets.Items;

/// <summary>What a villager can do with the right things at hand. Compared by its text; an absent type equals nothing, not even another absent one.</summary>
public sealed class ActivityType(string? typeString)
{
    public static readonly ActivityType NONE = new("none");

    public string? TypeString { get; set; } = typeString;

    public static implicit operator ActivityType(string? text) => new(text);

    public static bool operator ==(ActivityType? a, ActivityType? b) => a is not null && a.Equals(b);

    public static bool operator !=(ActivityType? a, ActivityType? b) => !(a == b);

    public static bool operator ==(ActivityType? a, string? text) => a is not null && text is not null && a.TypeString == text;

    public static bool operator !=(ActivityType? a, string? text) => !(a == text);

    public override bool Equals(object? obj) => obj is ActivityType { TypeString: { } other } && other == TypeString;

    public override int GetHashCode() => TypeString?.GetHashCode() ?? 0;

    public override string ToString() => TypeString ?? "";
}
