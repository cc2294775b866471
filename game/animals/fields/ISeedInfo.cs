using Tuppets.Items;

namespace Tuppets.Animals;

/// <summary>What a product that can be sown grows into.</summary>
public interface ISeedInfo : IProductTemplateExtension
{
    /// <summary>Seconds of work from sowing to harvest.</summary>
    int GrowthDuration { get; }

    /// <summary>The template that shows the crop on a field.</summary>
    string Skin { get; }
}
