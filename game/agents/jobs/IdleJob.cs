/*
 * Sets the default activity once and then leaves the figure alone, so that only DoneForced ends
 * it.
 */
using Tuppets.Core;

namespace Tuppets.Agents;

/// <summary>Stands about until told otherwise.</summary>
public class IdleJob : BehaviourJob
{
    public override void Start(GameEntity entity, IActorController? animator) => animator?.SetActivity("default");

    public override bool IsDone(GameEntity entity, IActorController? animator) => DoneForced;
}
