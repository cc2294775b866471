using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>How an animal is hunted. Wear and experience count once for each hunt.</summary>
public class VOHuntInfo : VOWorkRules
{
    public float Chance { get; set; }

    /// <summary>The one in the animal's record counts.</summary>
    public float charge_decay { get; set; }
}
