using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;
using Tuppets.Server.Storage;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Park;

/// <summary>Puts something new into the park, under the id that the game has given it.</summary>
public abstract class CreateObject : Command
{
    public required string prototype_id;
    public required int cell_x;
    public required int cell_y;
    public required float rotation;
    public required float scale;
    public required string forced_id;
    public bool flipped;
    public string? construction_id;
    public WorkTime[]? work_times;

    /// <summary>List of the park record that takes the object.</summary>
    protected abstract string List { get; }

    /// <summary>List of the prototypes that holds its template.</summary>
    protected abstract string Templates { get; }

    /// <summary>Member of the record that names the template.</summary>
    protected abstract string TemplateKey { get; }

    protected JObject Template => Tables.Row("prototypes." + Templates, prototype_id);

    public sealed override object? Run()
    {
        Grid.Check(cell_x, cell_y, rotation, scale);
        Earn();
        var record = new JObject
        {
            ["_id"] = Ids.Checked(forced_id),
            ["cell_x"] = cell_x,
            ["cell_y"] = cell_y,
            ["scale"] = scale,
            ["rotation"] = rotation,
            ["flipped"] = flipped,
            [TemplateKey] = prototype_id,
        };
        var answer = Equip(record);
        Player.Documents.Add(List, forced_id, record);
        Player.Count(prototype_id + "_built");
        return answer;
    }

    /// <summary>Fills in what is special to the kind, and gives the data of the answer.</summary>
    protected abstract object? Equip(JObject record);

    /// <summary>Nothing appears by itself: what stands in the park was built there.</summary>
    protected virtual void Earn()
    {
        if (Player.Documents.Find("constructions", construction_id ?? "") is not { } site)
            throw new Refusal("nothing was built there");
        if ((string?)site["construction_plan_id"] != (string?)Template["construction_plan_id"])
            throw new Refusal($"{site["construction_plan_id"]} doesn't become {prototype_id}");
        Workers.Finish(Player, Workplaces.Find(Player, "construction", construction_id!), work_times);
        Player.Documents.Remove("constructions", construction_id!);
    }

    /// <summary>A reward that waited for its place.</summary>
    protected void EarnReward(string type, string idName) => Reward.TakePending(Player, type, idName, prototype_id);
}
