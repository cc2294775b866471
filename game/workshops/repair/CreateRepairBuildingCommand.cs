/*
 * Hands the building's repair slots and their key to CreateSlotBuildingCommand.
 */
using Tuppets.Park;

namespace Tuppets.Workshops;

public class CreateRepairBuildingCommand(string name, BuildingDataProvider building, string? sound)
    : CreateSlotBuildingCommand(name, building, sound, "repair_slot_ids", building.Data.repair_slots);
