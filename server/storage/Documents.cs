using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Storage;

/// <summary>
/// A player's documents, each in the form in which it travels. They are changed in place and written by <see cref="Save"/>.
/// </summary>
public sealed class Documents(Database database, string player)
{
    private readonly Dictionary<(string Kind, string Id), Document> _open = [];

    public JObject? Find(string kind, string id)
    {
        if (_open.TryGetValue((kind, id), out var known))
            return known.Value;
        var text = database.Text("SELECT text FROM documents WHERE player = $1 AND kind = $2 AND id = $3", player, kind, id);
        return text == null ? null : Open(kind, id, text);
    }

    /// <summary>All documents of a kind, the oldest first.</summary>
    public List<JObject> All(string kind)
    {
        Save();
        return database.Rows("SELECT id, text FROM documents WHERE player = $1 AND kind = $2 ORDER BY number", player, kind)
            .ConvertAll(row => _open.TryGetValue((kind, row[0]!), out var known) ? known.Value : Open(kind, row[0]!, row[1]!));
    }

    public void Add(string kind, string id, JObject value)
    {
        if (Find(kind, id) != null)
            throw new Refusal($"{kind} has a {id} already");
        _open[(kind, id)] = new Document(value) { Text = Json.Write(value) };
        database.Run("INSERT INTO documents (player, kind, id, text) VALUES ($1, $2, $3, $4)", player, kind, id, _open[(kind, id)].Text);
    }

    public bool Remove(string kind, string id)
    {
        _open.Remove((kind, id));
        return database.Run("DELETE FROM documents WHERE player = $1 AND kind = $2 AND id = $3", player, kind, id) > 0;
    }

    public void Save()
    {
        foreach (var ((kind, id), document) in _open)
        {
            var text = Json.Write(document.Value);
            if (text == document.Text)
                continue;
            database.Run("UPDATE documents SET text = $4 WHERE player = $1 AND kind = $2 AND id = $3", player, kind, id, text);
            document.Text = text;
        }
    }

    public void Forget() => _open.Clear();

    private JObject Open(string kind, string id, string text)
    {
        var value = (JObject)Json.Parse(text);
        _open[(kind, id)] = new Document(value) { Text = text };
        return value;
    }

    private sealed class Document(JObject value)
    {
        public JObject Value { get; } = value;
        public string Text { get; set; } = "";
    }
}
