using Tuppets.Core;

namespace Tuppets.Tutorial;

/// <summary>Asks for the floating panel of a type over an entity to go.</summary>
public sealed class HideIngameInfoMessage(object sender, Type ingameInfo, GameEntity entity, bool remove) : MessageBase(sender)
{
    public Type IngameInfo { get; } = ingameInfo;

    public GameEntity Entity { get; } = entity;

    public bool Remove { get; } = remove;
}
