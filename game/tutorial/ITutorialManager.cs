namespace Tuppets.Tutorial;

/// <summary>Leads new players through their first days.</summary>
public interface ITutorialManager
{
    bool InTutorial { get; }
}
