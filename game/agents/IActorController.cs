using System.Numerics;

namespace Tuppets.Agents;

/// <summary>The figure of a creature, as its jobs drive it.</summary>
public interface IActorController
{
    void SetActivity(string activity);

    Vector3 GetPosition();
}
