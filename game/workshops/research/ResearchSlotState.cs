/*
 * Derives the state of an idea in one building from the finished ideas, the tribe's level, the
 * stock and the building's slots. Nothing is stored here, so each call to StateIn reflects the
 * moment it is made.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Workshops;

/// <summary>How an idea stands in a building.</summary>
public enum ResearchSlotState
{
    Startable = 0,
    Researching = 1,
    Finished = 2,
    MaterialMissing = 3,
    WorkerMissing = 4,
    PrerequisitesNotMet = 5,
    OtherResearchRunning = 6,
    Planned = 7,
}

public static class ResearchStates
{
    /// <summary>The tribe has come far enough for it.</summary>
    public static bool IsInReach(this IResearch research) => ServiceLocator.Get<IUserManager>().User.EvoLevel >= research.EvoLevel;

    public static VOResearchSlot? SlotIn(this IResearch research, BuildingDataProvider building) => building.Data.research_slots?.Find(slot => slot.Research == research);

    /// <summary>
    /// The order of the checks decides. A finished idea stays Finished even while another one runs,
    /// and a busy building hides unmet prerequisites. Only then does the idea's own slot count:
    /// with 30 seconds left it is Researching, with 0 left Finished although not yet collected.
    /// Without a completion time it is Planned while it awaits its start, otherwise WorkerMissing.
    /// </summary>
    public static ResearchSlotState StateIn(this IResearch research, BuildingDataProvider building)
    {
        var known = ServiceLocator.Get<IResearchManager>();
        if (known.IsResearchFinished(research.Id))
            return ResearchSlotState.Finished;
        // An idea that is merely planned blocks the others too, since IsActive covers planned and
        // started.
        if (building.IsPraying || building.Data.research_slots?.Exists(slot => slot.Research != null && slot.Research != research && slot.IsActive()) == true)
            return ResearchSlotState.OtherResearchRunning;
        if (!research.IsInReach() || !research.PrerequisiteIdentifiers.TrueForAll(id => known.IsResearchFinished(id)))
            return ResearchSlotState.PrerequisitesNotMet;
        return research.SlotIn(building) switch
        {
            null => research.ProductSources.AreInStock(1) ? ResearchSlotState.Startable : ResearchSlotState.MaterialMissing,
            { CompletionTime: not null } slot => slot.IsFinished() ? ResearchSlotState.Finished : ResearchSlotState.Researching,
            var slot => slot.AwaitsStart() ? ResearchSlotState.Planned : ResearchSlotState.WorkerMissing,
        };
    }
}
