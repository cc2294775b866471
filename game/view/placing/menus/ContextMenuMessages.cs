using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Asks for a menu over an entity.</summary>
/// <param name="contextMenu">Its class; without one the open menu closes.</param>
public sealed class ShowContextMenuMessage(object sender, Type? contextMenu, GameEntity entity, IContextMenuConfig? config) : MessageBase(sender)
{
    public Type? ContextMenu { get; } = contextMenu;

    public GameEntity Entity { get; } = entity;

    public IContextMenuConfig? Config { get; } = config;
}

/// <param name="contextMenu">Closes only a menu of this class; none: any.</param>
public sealed class HideContextMenuMessage(object sender, Type? contextMenu) : MessageBase(sender)
{
    public Type? ContextMenu { get; } = contextMenu;
}
