using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>How a kind of equipment is mended. All its amounts are those of one piece.</summary>
public interface IRepairing : IWorkingPlaceTemplate, IAccelerateable
{
    /// <summary>The template of the building that does it.</summary>
    string BuildingId { get; }

    /// <summary>Seconds that a villager without any skill needs.</summary>
    int Duration { get; }

    MongoId Id { get; }

    int UpgradeStage { get; }

    int Evolevel { get; }

    /// <summary>The product that is mended.</summary>
    string EquipmentId { get; }

    IEnumerable<IRepairingEntry> ProductSources { get; }

    /// <summary>The share of a new piece's durability that comes back.</summary>
    float DurabilityGain { get; }
}

/// <summary>A material of the mending.</summary>
public interface IRepairingEntry
{
    /// <summary>None when the catalogue doesn't know it.</summary>
    IProductTemplate? Product { get; }

    IRepairing? Repairing { get; }

    int Quantity { get; }
}
