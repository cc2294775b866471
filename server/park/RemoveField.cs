/*
 * Removes a field by the steps of RemoveObject, with no further condition.
 */
namespace Tuppets.Server.Park;

public sealed class RemoveField() : RemoveObject("fields");
