using Tuppets.Park;

namespace Tuppets.Villagers;

/// <summary>A house is built.</summary>
public class CreatePopulationBuildingCommand(string name, BuildingDataProvider entity, string? sound) : CreateEntityCommand(name, entity, sound);
