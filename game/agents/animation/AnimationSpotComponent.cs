using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Agents;

/// <summary>A place in the picture of a building where one villager works or gathers.</summary>
public class AnimationSpotComponent : Component
{
    public string Activity = "";

    /// <summary>A kind of work, or "default".</summary>
    public string ActivityType = "default";

    /// <summary>The stage of the building that the spot belongs to.</summary>
    public int UpgradeLevel;

    /// <summary>Whoever arrives sets the building's own animation going.</summary>
    public bool AnimationSlave;

    /// <summary>From the spot to the open ground over which it is reached, in the directions of the park.</summary>
    public Vector3 Approach;

    private bool _occupied;

    public GatheringPlaceModule? GatheringPlace { get; set; }

    /// <summary>Whoever took the spot last. Pictures are used again at other buildings, and their spots go with them.</summary>
    public object? Place { get; set; }

    /// <summary>The villager at the spot.</summary>
    public GameEntity? Tuppet { get; set; }

    public bool Occupied
    {
        get => _occupied;
        set
        {
            if (_occupied == value)
                return;
            _occupied = value;
            if (!value && GatheringPlace != null)
                Tuppet = null;
        }
    }

    public Vector3 Position => Object.Position;

    public Vector3 Entrance => Position + Approach;

    /// <summary>One step in front of the spot.</summary>
    public Vector3 LookAtPosition => Position + Object.Forward;

    protected override void OnDisable() => Occupied = false;
}
