using Tuppets.App;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Villagers;

/// <summary>A villager: who it is, what it looks like, what it can do.</summary>
public interface IEmployee
{
    /// <summary>Setting it does nothing.</summary>
    string Id { get; set; }

    Gender Gender { get; }

    /// <summary>None until the names have arrived.</summary>
    IEmployeeName? Name { get; set; }

    string? EmployeeNameId { get; }

    /// <summary>None: it doesn't work.</summary>
    string? WorkingPlaceId { get; set; }

    /// <summary>When the work began that it does or did last.</summary>
    EpochTime? AssignedTime { get; set; }

    WorkingPlaceType? workingPlaceType { get; set; }

    IWorkingPlace? AssignedWorkingPlace { get; set; }

    IEmployeeInventory? Inventory { get; }

    VOColorScheme Colors { get; set; }

    VOExperience Experience { get; set; }

    /// <summary>One for each kind of body part; an empty one leaves the figure as it is.</summary>
    List<string> Parts { get; set; }

    /// <summary>The parts with what is worn over them.</summary>
    IEnumerable<string> GetBodyParts();

    /// <summary>None: homeless.</summary>
    MongoId? LivingPlaceId { get; set; }

    WorkerType WorkerType { get; }

    List<MongoId> Parents { get; set; }

    /// <summary>In seconds, like the life span.</summary>
    ulong Age { get; set; }

    uint LifePhase { get; set; }

    ulong LifeSpan { get; }

    /// <summary>What it can do with what it carries, each kind once. Worn-out things are of no use.</summary>
    IEnumerable<ActivityType> GetActivityTypes();

    IEnumerable<IEquipment> GetEquipment();

    IEnumerable<ISkill> Skills { get; }

    void AddSkill(ISkill skill);

    bool IsWorking { get; }

    /// <summary>Old enough for a partner, and with a home to share.</summary>
    bool NeedsPartnerAgeReached { get; }

    /// <summary>1, and more with skills that count at the place where it works.</summary>
    float GetWorkBonus();

    void AddSkillBonus(float bonus);

    void RemoveSkillBonus(float bonus);

    /// <summary>Multiplies all that the villager learns from now on.</summary>
    void SetXPFactor(float newFactor);
}
