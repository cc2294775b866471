namespace Tuppets.Villagers;

/// <summary>How good a villager is at one kind of work.</summary>
public interface ISkill
{
    int Level { get; set; }

    bool MaxLevelReached { get; }

    /// <summary>Levels on top, for as long as something the villager wears gives them.</summary>
    int LevelBuff { get; set; }

    VOSkillTemplate Template { get; set; }

    string DescriptionText { get; }

    /// <summary>The villager begins to work at a place where this skill counts.</summary>
    void ActivateSkill(IWorkingPlace workingPlace, IEmployee employee);

    void DeactivateSkill(IWorkingPlace workingPlace, IEmployee employee);

    /// <summary>The share by which the work gets better.</summary>
    float GetBonus();
}
