/*
 * Moves or turns a building by running UpdateObject on its list.
 */
namespace Tuppets.Server.Park;

public sealed class UpdateBuilding() : UpdateObject("buildings");
