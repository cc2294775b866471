/*
 * Gives jobs default steps, so that a subclass has to write only IsDone. The default Start sets
 * JobStarted, and an override must call it, or set the flag itself, where its code relies on that.
 */
using System.Numerics;
using Tuppets.Core;

namespace Tuppets.Agents;

/// <summary>What most jobs have in common.</summary>
public abstract class BehaviourJob : IBehaviourJob
{
    public virtual bool DoneForced { get; set; }

    public bool JobStarted { get; set; }

    public string? ForcedNextAnimation { get; set; }

    public virtual void Start(GameEntity entity, IActorController? animator) => JobStarted = true;

    public virtual void Stop(GameEntity entity, IActorController? animator)
    {
    }

    public abstract bool IsDone(GameEntity entity, IActorController? animator);

    public virtual void Update(GameEntity entity, IActorController? animator, float dtime)
    {
    }

    public virtual Vector3 GetJobDirection() => Vector3.Zero;
}
