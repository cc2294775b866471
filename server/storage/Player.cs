using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Products;

namespace Tuppets.Server.Storage;

/// <summary>A player with all documents.</summary>
public sealed class Player
{
    public Player(string id, Call call)
    {
        Id = id;
        Call = call;
        Documents = new Documents(call.Database, id);
        Stock = new Stock(this);
    }

    public string Id { get; }
    public Call Call { get; }
    public Documents Documents { get; }
    public Stock Stock { get; }

    /// <summary>The player record, without its story tasks.</summary>
    public JObject User => Documents.Find("user", "")!;

    /// <summary>The park record, without its lists of objects.</summary>
    public JObject Park => Documents.Find("park", "")!;

    public string? Name => Call.Database.Text("SELECT name FROM players WHERE id = $1", Id);

    public int Level => (int)User["evolevel"]!;

    /// <summary>An object of the park; the list is that of the park record.</summary>
    public JObject Object(string list, string id) => Documents.Find(list, id) ?? throw new Refusal($"the park has no {id} among its {list}");

    public bool Has(string unlocked) => Contains("unlocked_objects", unlocked);

    public bool Contains(string list, string id) => User[list]!.Any(entry => (string?)entry == id);

    /// <summary>What only the server remembers of the player; it never travels.</summary>
    public JObject Notes(string subject)
    {
        const string kind = "server_notes";
        if (Documents.Find(kind, subject) is not { } notes)
            Documents.Add(kind, subject, notes = []);
        return notes;
    }

    /// <summary>Raises one of the player's counters.</summary>
    public void Count(string counter, double by = 1)
    {
        var statistics = User["statistics"]!;
        statistics[counter] = Counted(counter) + by;
    }

    public double Counted(string counter) => (double?)User["statistics"]![counter] ?? 0;

    public void AddEnergy(float energy) =>
        User["energy"] = Renewal.Energy((float)User["energy"]! + energy, (float)User["max_energy"]!);

    // The game's energy grows by itself between two reports, so it may be a little ahead.
    public void UseEnergy(float energy)
    {
        const float Ahead = 1;
        if (energy > (float)User["energy"]! + Ahead)
            throw new Refusal($"{energy} energy is needed, {User["energy"]} is there");
        AddEnergy(-energy);
    }
}
