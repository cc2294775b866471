namespace Tuppets.View;

/// <summary>Reacts to long presses on its entity. The entity's modules are asked in their order until one has handled the press.</summary>
public interface IEntityHoldDownModule
{
    /// <returns>Whether the press was handled.</returns>
    bool EntityHeldDown();
}
