namespace Tuppets.Core;

public enum GameEntityState
{
    Undefined = 0,
    Default = 1,
    /// <summary>The player moves or places it.</summary>
    Placing = 2,
    Hidden = 3,
}
