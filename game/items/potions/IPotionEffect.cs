namespace Tuppets.Items;

public enum PotionEffectType
{
    Energy = 0,
    TimeSkip = 1,
    Output = 2,
}

public enum PotionMode
{
    /// <summary>The amount is a percentage.</summary>
    Relative = 0,

    /// <summary>The amount is seconds, or pieces.</summary>
    Absolute = 1,
}

/// <summary>One thing that a potion does.</summary>
public interface IPotionEffect
{
    PotionEffectType Type { get; }

    float Amount { get; }

    PotionMode Mode { get; set; }

    /// <summary>Potions of one group exclude each other on a target; none or empty: no group.</summary>
    string? Group { get; set; }

    /// <summary>Kinds of targets: "production", "material_supplier".</summary>
    List<string>? ValidTargets { get; set; }

    /// <summary>Ids of the only templates that it works on; none or empty: any.</summary>
    List<string>? ExplicitTargets { get; set; }
}

/// <summary>All that a kind of potion does.</summary>
public interface IPotionEffects : IProductTemplateExtension
{
    List<IPotionEffect>? PotionEffects { get; set; }
}
