using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Storage;

/// <summary>
/// A player's documents, each in the form in which it travels. They are changed in place and written by <see cref="Save"/>.
/// </summary>
public sealed class Documents(Database database, string player)
{
    private readonly Dictionary<(string Kind, string Id), Document> _open = [];

    // Documents that somebody has looked at since the last time they were written; only those can have changed.
    private readonly HashSet<Document> _used = [];

    // Kinds of which all documents are open, with their ids in order.
    private readonly Dictionary<string, List<string>> _complete = [];

    // Kinds that have been searched, as rows of id and text.
    private readonly Dictionary<string, List<string?[]>> _texts = [];

    public JObject? Find(string kind, string id)
    {
        if (_open.TryGetValue((kind, id), out var known))
            return Use(known);
        var text = database.Text("SELECT text FROM documents WHERE player = $1 AND kind = $2 AND id = $3", player, kind, id);
        return text == null ? null : Use(Open(kind, id, text));
    }

    /// <summary>All documents of a kind, the oldest first.</summary>
    public List<JObject> All(string kind) => Where(kind, _ => true);

    /// <summary>Those that pass a test, which changes nothing. Only they have to be compared when saving.</summary>
    public List<JObject> Where(string kind, Func<JObject, bool> test)
    {
        if (!_complete.TryGetValue(kind, out var ids))
        {
            _complete[kind] = ids = [];
            foreach (var row in Read(kind))
            {
                ids.Add(row[0]!);
                if (!_open.ContainsKey((kind, row[0]!)))
                    Open(kind, row[0]!, row[1]!);
            }
        }
        return [.. ids.Select(id => _open[(kind, id)]).Where(document => test(document.Value)).Select(Use)];
    }

    /// <summary>Those that hold an id which they have had from their start, such as that of a slot. The others aren't parsed.</summary>
    public List<JObject> Mentioning(string kind, string id)
    {
        if (!_texts.TryGetValue(kind, out var rows))
            _texts[kind] = rows = Read(kind);
        return [.. rows.Where(row => row[1]!.Contains(id, StringComparison.Ordinal)).Select(row => Find(kind, row[0]!)).OfType<JObject>()];
    }

    public void Add(string kind, string id, JObject value)
    {
        if (Find(kind, id) != null)
            throw new Refusal($"{kind} has a {id} already");
        var document = new Document(kind, id, value, Json.Write(value));
        _open[(kind, id)] = document;
        _used.Add(document);
        database.Run("INSERT INTO documents (player, kind, id, text) VALUES ($1, $2, $3, $4)", player, kind, id, document.Text);
        _complete.GetValueOrDefault(kind)?.Add(id);
        _texts.Remove(kind);
    }

    public bool Remove(string kind, string id)
    {
        if (_open.Remove((kind, id), out var document))
            _used.Remove(document);
        _complete.GetValueOrDefault(kind)?.Remove(id);
        return database.Run("DELETE FROM documents WHERE player = $1 AND kind = $2 AND id = $3", player, kind, id) > 0;
    }

    public void Save()
    {
        foreach (var document in _used)
        {
            var text = Json.Write(document.Value);
            if (text == document.Text)
                continue;
            database.Run("UPDATE documents SET text = $4 WHERE player = $1 AND kind = $2 AND id = $3", player, document.Kind, document.Id, text);
            document.Text = text;
        }
        _used.Clear();
    }

    public void Forget()
    {
        _open.Clear();
        _used.Clear();
        _complete.Clear();
        _texts.Clear();
    }

    private List<string?[]> Read(string kind) => database.Rows("SELECT id, text FROM documents WHERE player = $1 AND kind = $2 ORDER BY number", player, kind);

    private Document Open(string kind, string id, string text)
    {
        try
        {
            return _open[(kind, id)] = new Document(kind, id, (JObject)Json.Parse(text), text);
        }
        catch (Exception failure) when (failure is JsonException or InvalidCastException)
        {
            throw new StorageFault($"The record {kind} {id} can't be read.", failure);
        }
    }

    private JObject Use(Document document)
    {
        _used.Add(document);
        return document.Value;
    }

    private sealed class Document(string kind, string id, JObject value, string text)
    {
        public string Kind { get; } = kind;
        public string Id { get; } = id;
        public JObject Value { get; } = value;
        public string Text { get; set; } = text;
    }
}
