using Tuppets.Items;

namespace Tuppets.Park;

/// <summary>What the simulation and the territory need of a park's record.</summary>
public interface IPark
{
    List<string> UnlockedExtensions { get; set; }

    Dictionary<string, VOMaterialSupplierRespawnRemaining> MaterialSupplierRespawnRemainings { get; set; }
}
