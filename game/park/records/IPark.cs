using Tuppets.Items;
using Tuppets.Villagers;

namespace Tuppets.Park;

/// <summary>What the simulation and the territory need of a park's record.</summary>
public interface IPark
{
    int CurrentFood { get; set; }

    int MaxFood { get; set; }

    List<VOEmployee> Employees { get; set; }

    /// <summary>By the server's clock.</summary>
    DateTime last_sim_update { get; set; }

    int last_sim_tick { get; set; }

    List<string> UnlockedExtensions { get; set; }

    /// <summary>By the template's id.</summary>
    Dictionary<string, VOMaterialSupplierRespawnRemaining> MaterialSupplierRespawnRemainings { get; set; }
}
