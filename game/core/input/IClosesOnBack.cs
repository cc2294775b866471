namespace Tuppets.Core;

/// <summary>What the back key closes first.</summary>
public enum BackRank
{
    /// <summary>The only rank that is asked while a loading screen covers everything.</summary>
    Popup,
    Window,
    InputMode,
    Basket,
    Menu,
    Panels,
    Villager,
}

/// <summary>A service or a component of the scene that may have something open which the back key closes.</summary>
public interface IClosesOnBack
{
    BackRank BackRank { get; }

    /// <summary>Closes it; false when nothing was open, and the next one is asked.</summary>
    bool CloseOnBack();
}
