namespace Tuppets.View;

/// <summary>Reacts to taps on its entity. The entity's modules are asked in their order until one has handled the tap.</summary>
public interface IEntityClickedModule
{
    /// <returns>Whether the tap was handled.</returns>
    bool EntityClicked(bool ownPark);

    bool AvoidContextMenuWhenHandled { get; }

    /// <summary>The menu that a handled tap opens; none for most.</summary>
    Type? ContextMenu { get; }
}
