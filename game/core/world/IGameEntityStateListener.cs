namespace Tuppets.Core;

public interface IGameEntityStateListener
{
    /// <summary>Called on every write, also when the state stays the same.</summary>
    void OnEntityStateChanged(GameEntityState oldState, GameEntityState newState);
}
