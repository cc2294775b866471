/*
 * Moves or turns a decoration by running UpdateObject on its list.
 */
namespace Tuppets.Server.Park;

public sealed class UpdateDecoration() : UpdateObject("decoration");
