namespace Tuppets.Park;

/// <summary>How far the own park is simulated, and the rates of the latest step.</summary>
public class ParkState
{
    private ParkStateData _data = new();

    /// <summary>By the server's clock.</summary>
    public DateTime LastSimUpdate { get; set; }

    public int LastSimTick { get; set; }

    public float EnergyGain { get; set; }

    public float AnimalReviveDecay { get; set; }

    public float AnimalHungerDecay { get; set; }

    public float FoodSpoilage { get; set; }

    public uint EmployeeAgeGain { get; set; }

    /// <summary>Sets the rates, too.</summary>
    public ParkStateData ParkStateData
    {
        get => _data;
        set
        {
            _data = value;
            EnergyGain = value.energy_gain;
            AnimalReviveDecay = value.animal_revive_decay;
            AnimalHungerDecay = value.animal_hunger_decay;
            FoodSpoilage = value.food_spoilage;
            EmployeeAgeGain = value.employee_age_gain;
        }
    }
}
