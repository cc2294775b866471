using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>A recipe of a workshop. All its amounts are those of one unit.</summary>
public interface IProductConversion : IWorkingPlaceTemplate, IAccelerateable
{
    /// <summary>The template of the workshop.</summary>
    string BuildingId { get; }

    /// <summary>Seconds that a villager without any skill needs.</summary>
    int Duration { get; }

    MongoId Id { get; }

    int UpgradeStage { get; }

    int Evolevel { get; }

    /// <summary>The product that is shown for it.</summary>
    string ProductId { get; }

    IEnumerable<IProductConversionEntry> ProductSources { get; }

    IEnumerable<IProductConversionEntry> ProductResults { get; }

    /// <summary>It can't be chosen any more.</summary>
    bool InActive { get; }

    /// <summary>The festival that brings it; none for most.</summary>
    string? TimeChallengeId { get; }
}
