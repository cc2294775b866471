using Tuppets.Items;

namespace Tuppets.Park;

/// <summary>What an extension costs and asks for.</summary>
public interface IParkExtension
{
    MongoId id { get; }

    IEnumerable<IProductCostEntry> Cost { get; }

    /// <summary>Energy that charges its building.</summary>
    int EnergyCost { get; }

    int EvoLevel { get; }

    List<VOMaterialSupplierRespawnInfo> RespawnInfos { get; }
}
