using System.ComponentModel;

namespace Hollbek.Animations.Config;

public class AutoAnimationProperty
{
    public string Key = "";
    public string Value = "";
}

/// <summary>What else is known of an animation. Each value is read out of its text once.</summary>
public class AutoAnimationPropertyCollection
{
    /// <summary>Its weight when an idle figure chooses; 0: never.</summary>
    public const string Chance = "chance";

    /// <summary>Never chosen by an idle figure.</summary>
    public const string SpecialAnimation = "specialAnimation";

    /// <summary>The animation of a master that this one goes with.</summary>
    public const string MasterAnim = "master_anim";

    /// <summary>The way that an animal goes, a letter a cell.</summary>
    public const string Direction = "direction";

    public static readonly IReadOnlyList<string> Keys = [Chance, SpecialAnimation, MasterAnim, Direction];

    public List<AutoAnimationProperty> Properties = [];

    private readonly Dictionary<string, IComparable> _cache = [];

    public T GetProperty<T>(string key, T defaultValue)
        where T : IComparable
    {
        if (_cache.TryGetValue(key, out var known))
            return (T)known;
        if (Properties.Find(property => property.Key == key) is not { } found)
            return defaultValue;
        var value = (T)TypeDescriptor.GetConverter(typeof(T)).ConvertFromInvariantString(found.Value)!;
        _cache[key] = value;
        return value;
    }
}
