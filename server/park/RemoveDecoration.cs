/*
 * Removes a decoration by the steps of RemoveObject, with no further condition.
 */
namespace Tuppets.Server.Park;

public sealed class RemoveDecoration() : RemoveObject("decoration");
