namespace Tuppets.Progress;

/// <summary>Tells the player why lightning does nothing to its entity.</summary>
public interface IMayNotUseEnergyModule
{
    bool HasFeedback { get; }

    void ShowNegativeEnergyUseFeedback();
}
