namespace Tuppets.Server.Storage;

/// <summary>The file of parks can't be used. The message is written for the player.</summary>
public sealed class StorageFault(string message, Exception? cause = null) : Exception(message, cause);
