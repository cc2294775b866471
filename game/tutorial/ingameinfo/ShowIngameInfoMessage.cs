using Tuppets.Core;

namespace Tuppets.Tutorial;

/// <summary>Asks for the floating panel of a type over an entity.</summary>
/// <param name="makeVisible">False: the panel is only made ready.</param>
public sealed class ShowIngameInfoMessage(object sender, Type ingameInfo, GameEntity entity, bool makeVisible, object? config) : MessageBase(sender)
{
    public Type IngameInfo { get; } = ingameInfo;

    public GameEntity Entity { get; } = entity;

    public bool MakeVisible { get; } = makeVisible;

    public object? Config { get; } = config;
}
