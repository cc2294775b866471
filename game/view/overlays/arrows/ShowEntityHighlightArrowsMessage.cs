using System.Numerics;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Points arrows at entities: those that take something, those that have no room for it, and those where it can't go. Replaces the sender's own arrows.</summary>
/// <param name="offset">In units of the interface; only x and y count.</param>
/// <param name="lifeTime">Seconds; 0: until the sender takes them away.</param>
public class ShowEntityHighlightArrowsMessage(
    object sender,
    IEnumerable<GameEntity> good,
    IEnumerable<GameEntity> medium,
    IEnumerable<GameEntity> bad,
    Vector3 offset,
    bool moving,
    float lifeTime) : IMessage
{
    /// <summary>Takes the sender's arrows away.</summary>
    public ShowEntityHighlightArrowsMessage(object sender)
        : this(sender, [], [], [], false, 0)
    {
    }

    public ShowEntityHighlightArrowsMessage(
        object sender, IEnumerable<GameEntity> good, IEnumerable<GameEntity> medium, IEnumerable<GameEntity> bad, bool moving, float lifeTime)
        : this(sender, good, medium, bad, Vector3.Zero, moving, lifeTime)
    {
    }

    public object Sender => sender;

    public IEnumerable<GameEntity> GoodEntities => good;

    public IEnumerable<GameEntity> MedEntities => medium;

    public IEnumerable<GameEntity> BadEntities => bad;

    public Vector3 Offset { get; set; } = offset;

    public float LifeTime { get; set; } = lifeTime;

    /// <summary>The arrows follow their entities.</summary>
    public bool MovingEntities { get; set; } = moving;
}
