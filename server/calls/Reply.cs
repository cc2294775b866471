namespace Tuppets.Server.Calls;

/// <summary>An answer as it travels, and the session that it opens.</summary>
public sealed record Reply(string Text, string? NewSession);
