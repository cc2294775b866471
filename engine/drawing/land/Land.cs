using System.Numerics;

namespace Engine;

/// <summary>
/// Shows the land that the files of a folder describe. One at a time is shown: the one that was switched on last. What
/// stands still on it is drawn together with it, and takes and gives shadow.
/// </summary>
public sealed class Land : Component
{
    private LandPlan? _plan;

    /// <summary>The folder with the land files.</summary>
    public string Folder { get; set; } = "Land";

    /// <summary>White for locked cells, which lie in mist, with point (x, y) for cell (x, y); so are those without any colour. Read anew whenever it is applied.</summary>
    public Texture? Fog { get; set; }

    /// <summary>In the picture, clouds are still leaving land that has just come out of the mist.</summary>
    public bool IsUnveiling => World.System<LandPainter>().IsUnveiling;

    /// <summary>How high the ground or the water lies below or above that place.</summary>
    public float HeightAt(Vector3 place) => (_plan ??= new LandPlan([.. World.Assets.LoadAll<LandFile>(Folder)])).Height(place.X, -place.Z);

    protected override void OnEnable() => World.System<LandPainter>().Show(this);

    protected override void OnDisable() => World.System<LandPainter>().Hide(this);
}
