namespace Tuppets.Villagers;

/// <summary>A villager's module that can show what its work does, such as chips that fly.</summary>
public interface IWorkingEffect
{
    void PlayCurrentAssignmentWorkingEffect();
}
