namespace Tuppets.Server.Calls;

/// <summary>Refuses one command: what it has changed is undone, the rest of its batch goes on.</summary>
public sealed class Refusal(string reason) : Exception(reason);
