/*
 * Moves or turns a field by running UpdateObject on its list.
 */
namespace Tuppets.Server.Park;

public sealed class UpdateField() : UpdateObject("fields");
