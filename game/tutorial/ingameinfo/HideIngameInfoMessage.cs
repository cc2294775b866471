using Tuppets.Core;

namespace Tuppets.Tutorial;

/// <summary>Asks for the floating panel of a type over an entity to go.</summary>
/// <param name="entity">None: the first panel of that type that is shown.</param>
/// <param name="remove">It goes for good, even if it wants to stay.</param>
public sealed class HideIngameInfoMessage(object sender, Type ingameInfo, GameEntity? entity, bool remove) : MessageBase(sender)
{
    public Type IngameInfo { get; } = ingameInfo;

    public GameEntity? Entity { get; } = entity;

    public bool Remove { get; } = remove;
}
