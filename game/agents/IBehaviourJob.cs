using System.Numerics;
using Tuppets.Core;

namespace Tuppets.Agents;

/// <summary>One piece of what a creature visibly does. The figure is none until its picture has been built.</summary>
public interface IBehaviourJob
{
    void Start(GameEntity entity, IActorController? animator);

    void Stop(GameEntity entity, IActorController? animator);

    bool IsDone(GameEntity entity, IActorController? animator);

    void Update(GameEntity entity, IActorController? animator, float dtime);

    /// <summary>What it faces; zero for most.</summary>
    Vector3 GetJobDirection();

    /// <summary>Asks the job to end at its next check.</summary>
    bool DoneForced { get; set; }

    bool JobStarted { get; set; }
}
