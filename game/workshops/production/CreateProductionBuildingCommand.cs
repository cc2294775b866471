/*
 * Passes the building's production slots to the shared slot-building command, under the key
 * "production_slot_ids".
 */
using Tuppets.Park;

namespace Tuppets.Workshops;

public class CreateProductionBuildingCommand(string name, BuildingDataProvider building, string? sound)
    : CreateSlotBuildingCommand(name, building, sound, "production_slot_ids", building.Data.production_slots);
