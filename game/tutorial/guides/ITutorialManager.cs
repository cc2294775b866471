using Tuppets.Core;

namespace Tuppets.Tutorial;

/// <summary>A guide that leads the player step by step.</summary>
public interface ITutorial
{
    string Name { get; }

    bool IsActive { get; }
}

/// <summary>Leads new players through their first days.</summary>
public interface ITutorialManager
{
    bool InTutorial { get; }

    /// <summary>The first that is active.</summary>
    ITutorial? GetActiveTutorial();
}

/// <summary>Views have changed: a guide that points at one has to look again.</summary>
public class RefreshTutorialProviderMessage(object sender, string state) : MessageBase(sender)
{
    public string State { get; } = state;
}
