namespace Tuppets.App;

/// <summary>Content lacks something that the game can't do without.</summary>
public class ConfigMissingException(string msg) : Exception(msg);
