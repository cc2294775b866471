namespace Tuppets.Progress;

/// <summary>Presents that the server hands out by its own calendar.</summary>
public interface IGiftsManager
{
    /// <summary>The first provider of a type stays.</summary>
    void AddProvider(string type, IGiftsProvider provider);

    IGiftsProvider? GetProvider(string type);

    /// <summary>Gives here what the server has just given, and shows it.</summary>
    void GrantGifts(IReadOnlyList<string> ids);

    IEnumerable<IGift>? GetGifts(string type);
}
