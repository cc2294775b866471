using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Storage;

/// <summary>A player with all documents.</summary>
public sealed class Player(string id, Call call)
{
    public string Id { get; } = id;
    public Call Call { get; } = call;
    public Documents Documents { get; } = new(call.Database, id);

    /// <summary>The player record, without its story tasks.</summary>
    public JObject User => Documents.Find("user", "")!;

    /// <summary>The park record, without its lists of objects.</summary>
    public JObject Park => Documents.Find("park", "")!;

    public string? Name => Call.Database.Text("SELECT name FROM players WHERE id = $1", Id);
}
