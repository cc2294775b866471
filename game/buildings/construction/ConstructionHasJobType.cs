using Tuppets.Villagers;

namespace Tuppets.Buildings;

/// <summary>Why a site has no work yet.</summary>
public class ConstructionHasJobType : HasJobResultType
{
    /// <summary>The basket lacks some of the materials.</summary>
    public static HasJobResultType ResourcesMissing { get; } = Add();

    /// <summary>They are all there, but still in the basket.</summary>
    public static HasJobResultType NotYetStarted { get; } = Add();
}
