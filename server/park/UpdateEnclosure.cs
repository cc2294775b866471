/*
 * Moves or turns an enclosure by running UpdateObject on its list.
 */
namespace Tuppets.Server.Park;

public sealed class UpdateEnclosure() : UpdateObject("enclosures");
