using Tuppets.Items;
using Tuppets.Shop;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>What a product that can be sown grows into, and what the work at it asks for.</summary>
public interface ISeedInfo : IProductTemplateExtension, IWorkingPlaceTemplate, IAccelerateable
{
    /// <summary>Seconds of work from sowing to harvest.</summary>
    int GrowthDuration { get; }

    List<VOHarvestResult> HarvestResults { get; }

    /// <summary>The template that shows the crop on a field.</summary>
    string Skin { get; }
}
