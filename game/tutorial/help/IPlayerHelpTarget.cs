namespace Tuppets.Tutorial;

/// <summary>What the player can work at with his own taps.</summary>
public interface IPlayerHelpTarget
{
    bool PlayerMayHelp { get; }

    /// <summary>Taps in a row for one piece of work.</summary>
    int ClicksNeeded { get; }

    /// <summary>Milliseconds in which a tap fills its share of the ring.</summary>
    int ClickDuration { get; }

    /// <summary>Stands in the ring.</summary>
    string InfoText { get; }

    void ShowCantHelpCause();

    /// <summary>The taps are complete.</summary>
    void UsePlayerHelp();

    void PlayHelpSoundEffect();

    /// <summary>Tapped, whatever comes of it.</summary>
    void OnPlayerHelpClick();
}
