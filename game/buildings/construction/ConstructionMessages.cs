using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.Buildings;

/// <summary>One material has reached a site.</summary>
public class MaterialAddedMessage(object sender, ConstructionDataProvider data) : MessageBase(sender)
{
    public ConstructionDataProvider Data { get; } = data;
}

/// <summary>A material is on its way to a place of the interface.</summary>
public class ShowAddResourceEffectMessage(object sender, Sprite? sprite, Vector3 targetPos) : MessageBase(sender)
{
    public Sprite? Sprite { get; } = sprite;

    public Vector3 TargetPos { get; } = targetPos;
}

/// <summary>The player has finished a site.</summary>
public class FinishedConstructionMessage(object sender, GameEntity? entity) : MessageBase(sender)
{
    /// <summary>What stands in its place; none when its plan builds nothing.</summary>
    public GameEntity? Entity { get; } = entity;
}
