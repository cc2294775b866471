using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>What villagers have to say.</summary>
public enum VoiceMood
{
    Yes,
    No,
    Happy,
    Hungry,
    Tired,
}

/// <summary>Lets villagers speak, each with the voice of its sex and age.</summary>
public static class VillagerVoice
{
    // It answers the player, so it is heard wherever it stands.
    public static void Say(this EmployeeDataProvider villager, VoiceMood mood) =>
        ServiceLocator.Get<ISoundManager>().PlaySound(SoundOf(villager.Employee.Gender, villager.Employee.LifePhase, mood), null, true);

    public static string SoundOf(Gender gender, uint phase, VoiceMood mood)
    {
        var (male, female) = phase switch
        {
            >= LifePhase.ELDER => ("grandpa", "grandma"),
            LifePhase.ADULT => ("man", "woman"),
            LifePhase.TEEN => ("lad", "lass"),
            _ => ("boy", "girl"),
        };
        return $"{(gender == Gender.Male ? male : female)}-{mood.ToString().ToLowerInvariant()}";
    }
}
