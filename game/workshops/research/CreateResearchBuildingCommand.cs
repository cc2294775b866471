/*
 * Creates a building with research slots by giving its slots and their key to the shared command.
 */
using Tuppets.Park;

namespace Tuppets.Workshops;

public class CreateResearchBuildingCommand(string name, BuildingDataProvider building, string? sound)
    : CreateSlotBuildingCommand(name, building, sound, "research_slot_ids", building.Data.research_slots);
