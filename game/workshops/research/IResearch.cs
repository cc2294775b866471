using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>Something that the tribe can find out.</summary>
public interface IResearch : IWorkingPlaceTemplate
{
    /// <summary>The template of the building where it is thought about.</summary>
    string BuildingId { get; }

    /// <summary>Seconds that one villager without any skill needs.</summary>
    int Duration { get; }

    int EvoLevel { get; }

    MongoId Id { get; }

    IEnumerable<IProductConversionEntry> ProductSources { get; }

    /// <summary>What has to be known before.</summary>
    List<MongoId> PrerequisiteIdentifiers { get; }

    VOReward[] Rewards { get; set; }
}
