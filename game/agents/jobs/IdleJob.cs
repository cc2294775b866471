using System.Numerics;
using Tuppets.Core;

namespace Tuppets.Agents;

/// <summary>Stands about until told otherwise.</summary>
public class IdleJob : IBehaviourJob
{
    public bool DoneForced { get; set; }

    public bool JobStarted { get; set; }

    public void Start(GameEntity entity, IActorController? animator) => animator?.SetActivity("default");

    public void Stop(GameEntity entity, IActorController? animator)
    {
    }

    public bool IsDone(GameEntity entity, IActorController? animator) => DoneForced;

    public void Update(GameEntity entity, IActorController? animator, float dtime)
    {
    }

    public Vector3 GetJobDirection() => Vector3.Zero;
}
