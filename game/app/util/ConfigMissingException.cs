namespace Tuppets.App;

/// <summary>Something that the game needs is not in its content.</summary>
public class ConfigMissingException(string message) : Exception(message);
