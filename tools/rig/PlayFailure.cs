namespace Tuppets.Tools;

/// <summary>Something went wrong in a played game: a fault, a wait that ran out, a tap that no player could make.</summary>
public sealed class PlayFailure(string message) : Exception(message);
