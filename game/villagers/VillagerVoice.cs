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
    public static void Say(this EmployeeDataProvider villager, VoiceMood mood)
    {
        var isGrown = villager.Employee.LifePhase >= LifePhase.ADULT;
        var voice = villager.Employee.Gender == Gender.Male ? isGrown ? "man" : "lad" : isGrown ? "woman" : "girl";
        // It answers the player, so it is heard wherever it stands.
        ServiceLocator.Instance.GetService<ISoundManager>()?.PlaySound($"{voice}-{mood.ToString().ToLowerInvariant()}", null, true);
    }
}
