/*
 * Asks for the research window of a building, along with the view and the idea to begin with.
 */
using Tuppets.Park;

namespace Tuppets.Workshops;

public enum ResearchWindowState
{
    Research = 0,
    Upgrade = 1,
}

/// <summary>
/// Without further arguments the window opens at the ideas and picks one itself.
/// </summary>
public class ResearchWindowAction(BuildingDataProvider building, ResearchWindowState state = ResearchWindowState.Research, string? researchId = null)
    : BuildingWindowAction(building)
{
    public ResearchWindowState WindowState { get; } = state;

    /// <summary>The idea to turn to; none: the one that the story needs.</summary>
    public string? ResearchId { get; } = researchId;

    protected override Type Window => typeof(ResearchWindow);

    /// <summary>
    /// False for a null or empty list, so that Open does nothing and the window can rely on a first
    /// slot.
    /// </summary>
    protected override bool HasSlot => BuildingData.Data.research_slots is { Count: > 0 };
}
