using Newtonsoft.Json;
using Tuppets.Server.Storage;
using Tuppets.Server.Tables;

namespace Tuppets.Server.Calls;

/// <summary>
/// A command that travels in a batch. The class has the command's name, its public fields the names of the command's keys;
/// a field marked <c>required</c> must be sent.
/// </summary>
public abstract class Command
{
    [JsonIgnore]
    public Call Call { get; internal set; } = null!;

    protected Player Player => Call.Player;
    protected GameTables Tables => Call.Tables;

    /// <summary>Does it and gives the data of the answer, or null when there is none. Throws <see cref="Refusal"/>.</summary>
    public abstract object? Run();
}
