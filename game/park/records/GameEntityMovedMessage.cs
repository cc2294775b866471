using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>The player has put an object somewhere else; <see cref="EntityMovedMessage"/> tells every step on the way.</summary>
public sealed class GameEntityMovedMessage(object sender, GameEntity gameEntity, Cell old, Cell @new) : GameEntityMessage(sender, gameEntity)
{
    public Cell Old { get; } = old;

    public Cell New { get; } = @new;
}
