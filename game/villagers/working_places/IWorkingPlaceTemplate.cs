using Tuppets.Items;

namespace Tuppets.Villagers;

/// <summary>What a kind of work asks for and gives.</summary>
public interface IWorkingPlaceTemplate
{
    /// <summary>None: no tools needed.</summary>
    List<ActivityType>? ActivityTypes { get; }

    /// <summary>False: one of the activities is enough.</summary>
    bool NeedsAllActivityTypes => false;

    /// <summary>Wear of what the worker carries, for each second.</summary>
    float DurabilityLoss { get; }

    /// <summary>For each second.</summary>
    float ExperienceGain { get; }

    /// <summary>None: open to all.</summary>
    List<uint>? ValidLifePhases { get; }

    /// <summary>Those that make this work better.</summary>
    List<SkillType>? ValidSkills { get; }

    /// <summary>Taken from the food bar for each worker who starts.</summary>
    int NeededFood { get; }
}
