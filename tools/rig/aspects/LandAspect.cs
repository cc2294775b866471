namespace Tuppets.Tools;

/// <summary>The land that is open, and when things grow back on it.</summary>
public sealed class LandAspect : IAspect
{
    public void Compare(Sides sides)
    {
        var park = sides.Game.Parks.Own.ParkManager.ParkData!;
        sides.Same("land", park.UnlockedExtensions, sides.Park["unlocked_extensions"]);
        sides.Same("respawns", park.MaterialSupplierRespawnRemainings, sides.Park["material_supplier_respawn_remainings"]);
    }
}
