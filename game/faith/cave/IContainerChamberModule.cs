using Tuppets.Core;

namespace Tuppets.Faith;

/// <summary>One chamber, as a module of the cave.</summary>
public interface IContainerChamberModule : IGameEntityModule
{
    IContainerChamber Data { get; }

    /// <summary>Something in it waits for the player.</summary>
    bool ActionRequired { get; }

    /// <summary>Something came in since it was last opened.</summary>
    bool NewContent { get; }

    void OpenChamber();
}
