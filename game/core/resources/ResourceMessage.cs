namespace Tuppets.Core;

/// <summary>Something that can be shown has been loaded.</summary>
public class ResourceMessage(object sender, string spriteName, GameEntity? entity = null) : MessageBase(sender)
{
    public string SpriteName { get; } = spriteName;

    /// <summary>None when it is for any entity.</summary>
    public GameEntity? Entity { get; } = entity;
}
