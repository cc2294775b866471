/*
 * Pairs a wobble duration with a magnitude for each kind of park object. Only Y is set, from 0.1
 * for buildings and animals through 0.2 for enclosures and their objects to 0.3 for decorations,
 * while each duration is 0.1.
 */
using System.Numerics;

namespace Tuppets.View;

/// <summary>How much park objects give under the player's finger, and for how long.</summary>
public static class EntityEffectValues
{
    public const float BUILDING_WOBBLE_DURATION = 0.1f;
    public const float ANIMAL_WOBBLE_DURATION = 0.1f;
    public const float DECORATION_WOBBLE_DURATION = 0.1f;
    public const float ENCLOSURE_WOBBLE_DURATION = 0.1f;
    public const float ENCLOSUREOBJECT_WOBBLE_DURATION = 0.1f;

    public static readonly Vector3 BUILDING_WOBBLE_MAGNITUDE = new(0, 0.1f, 0);
    public static readonly Vector3 ANIMAL_WOBBLE_MAGNITUDE = new(0, 0.1f, 0);
    public static readonly Vector3 DECORATION_WOBBLE_MAGNITUDE = new(0, 0.3f, 0);
    public static readonly Vector3 ENCLOSURE_WOBBLE_MAGNITUDE = new(0, 0.2f, 0);
    public static readonly Vector3 ENCLOSUREOBJECT_WOBBLE_MAGNITUDE = new(0, 0.2f, 0);
}
