using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>Why a workshop has nothing to do for a villager.</summary>
public sealed class ProductionHasJobType : HasJobResultType
{
    private ProductionHasJobType()
    {
    }

    public static HasJobResultType ProductionNotPlanned { get; } = new ProductionHasJobType();

    public static HasJobResultType ProductionNotStarted { get; } = new ProductionHasJobType();
}
