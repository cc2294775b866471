namespace Tuppets.Park;

/// <summary>What one simulation step brings. All zero: no time that counts has passed.</summary>
public class ParkStateData
{
    public float energy_gain { get; set; }

    /// <summary>Seconds by which food spoils.</summary>
    public float food_spoilage { get; set; }

    /// <summary>In minutes, like the hunger.</summary>
    public float animal_revive_decay { get; set; }

    public float animal_hunger_decay { get; set; }

    /// <summary>Seconds by which villagers age.</summary>
    public uint employee_age_gain { get; set; }

    public uint baby_decay { get; set; }
}
