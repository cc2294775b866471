/*
 * Moves or turns a construction by running UpdateObject on its list.
 */
namespace Tuppets.Server.Park;

public sealed class UpdateConstruction() : UpdateObject("constructions");
