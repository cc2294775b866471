/*
 * Moves or turns a container by running UpdateObject on its list.
 */
namespace Tuppets.Server.Park;

public sealed class UpdateContainer() : UpdateObject("containers");
