using Tuppets.Agents;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Somewhere else than at the fire: a bench, a pond, the foot of a tower. Its picture says so, with spots of this kind.</summary>
public sealed class RestingPlaceModule(IMessageBus bus) : GatheringPlaceModule(bus)
{
    public const string Kind = "gathering";

    // What one rests at speaks for itself.
    public override bool EntityClicked(bool ownPark) => false;

    public static bool IsSeat(AnimationSpotComponent spot) => spot.ActivityType == Kind;
}
