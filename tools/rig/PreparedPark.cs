using Newtonsoft.Json.Linq;
using Tuppets.Server.Park;
using Tuppets.Server.Rewards;
using Tuppets.Server.Storage;
using Tuppets.Server.StoryTasks;
using Tuppets.Server.Tables;

namespace Tuppets.Tools;

/// <summary>Writes what a park is to have into the server's records, before the game loads them. Nothing is paid for it.</summary>
public sealed partial class PreparedPark(Player player)
{
    /// <summary>The records themselves, for whatever has no method here.</summary>
    public Player Player { get; } = player;

    private GameTables Tables => Player.Call.Tables;

    private Func<string> NewId => Player.Call.Settings.NewId;

    /// <summary>
    /// A level that has just been reached: the quests, researches and lands of all lower levels are done and have unlocked what they unlock.
    /// Their goods, villagers and buildings don't come with it.
    /// </summary>
    public PreparedPark Level(int level)
    {
        foreach (var epoch in Tables["story_tasks"]["templates"]!.Take(level - 1))
            Finish(epoch);
        foreach (var research in Tables["researches"].Where(research => (int)research["evolevel"]! < level))
            Research((string)research["_id"]!);
        foreach (var land in Tables["extensions"].Where(land => (int)land["evo_level"]! < level))
            Land((string)land["_id"]!);
        Player.User["evolevel"] = level;
        return this;
    }

    /// <summary>That quest is the next: its level is reached, and those before it in its chapter are done.</summary>
    public PreparedPark Quest(string id)
    {
        var template = StoryTask.Template(Player.Call, id);
        Level(Math.Max(Player.Level, 1 + Tables["story_tasks"]["templates"]!.TakeWhile(epoch => !GameTables.WithParts(epoch).Contains(template)).Count()));
        foreach (var earlier in template.BeforeSelf())
        {
            Finish(earlier);
            Reward.Grant(Player, earlier["rewards"]?.Where(reward => (string?)reward["type"] == "TimeChallenge"));
        }
        StoryTask.Activate(Player, id);
        return this;
    }

    /// <summary>That quest or chapter is done and has unlocked what it unlocks.</summary>
    public PreparedPark Done(string id)
    {
        Finish(StoryTask.Template(Player.Call, id));
        return this;
    }

    /// <summary>A festival has begun; its whole time is left, or so much. A level alone starts none.</summary>
    public PreparedPark Challenge(string id, TimeSpan? left = null)
    {
        Server.Timechallenge.Challenge.Start(Player, id);
        if (left != null)
            Server.Timechallenge.Challenge.Record(Player, id)["end_time"] = Player.Call.Now + (long)left.Value.TotalSeconds;
        return this;
    }

    /// <summary>Raises a count that quests follow, such as "product_wood_collected".</summary>
    public PreparedPark Count(string counter, int by = 1)
    {
        Player.Count(counter, by);
        return this;
    }

    /// <summary>No quest is under way, so none pays a reward or opens a popup in the middle of something else.</summary>
    public PreparedPark NoQuests()
    {
        foreach (var record in Player.Documents.All("story_tasks").SelectMany(GameTables.WithParts).Where(record => record["finished_time"]!.Type == JTokenType.Null))
            record["active"] = false;
        return this;
    }

    public PreparedPark Research(string id)
    {
        if (Player.Contains("finished_research", id))
            return this;
        GrantAccess(Tables.Row("researches", id));
        ((JArray)Player.User["finished_research"]!).Add(id);
        Player.Count(id + "_researched");
        return this;
    }

    public PreparedPark Unlock(string id)
    {
        if (!Player.Has(id))
            ((JArray)Player.User["unlocked_objects"]!).Add(id);
        return this;
    }

    /// <summary>Opens a land, such as "Level02", with all that stands there.</summary>
    public PreparedPark Land(string id)
    {
        var open = (JArray)Player.Park["unlocked_extensions"]!;
        if (open.Any(land => (string?)land == id))
            return this;
        var contents = Ids.Renewed(Tables.Row("extension_contents", id), NewId);
        open.Add(id);
        Player.Documents.All("buildings").Find(gate => (string?)gate["extension_id"] == id)?["charged"] = true;
        foreach (var list in ParkRecord.Lists)
            ParkRecord.AddObjects(Player, list, contents[list] as JArray ?? []);
        new Respawns(Player).AddCountdowns();
        Player.Count("zoo_extensions");
        return this;
    }

    /// <summary>Exactly so many of a product, all fresh. A basket that is too small for them grows.</summary>
    public PreparedPark Goods(string product, int count)
    {
        Player.Stock.Take(product, Player.Stock.Count(product));
        Player.Stock.Add(product, count);
        return UsedSpace() > (int)Player.User["warehouse"]!["max_space"]! ? FreeSpace(100) : this;
    }

    public PreparedPark Crystals(int count) => Goods(Server.Products.Stock.Crystals, count);

    /// <summary>The basket has room for so many more; 0 makes it full.</summary>
    public PreparedPark FreeSpace(int room)
    {
        Player.User["warehouse"]!["max_space"] = UsedSpace() + room;
        return this;
    }

    public PreparedPark Food(int food)
    {
        (Player.Park["current_food"], Player.Park["max_food"]) = (food, Math.Max(food, (int)Player.Park["max_food"]!));
        return this;
    }

    public PreparedPark Energy(double energy)
    {
        (Player.User["energy"], Player.User["max_energy"]) = (energy, Math.Max(energy, (double)Player.User["max_energy"]!));
        return this;
    }

    /// <summary>Changes the records by hand.</summary>
    public PreparedPark With(Action<Player> change)
    {
        change(Player);
        return this;
    }

    private int UsedSpace() => Player.User["warehouse"]!["products"]!
        .Where(entry => !Tables.Product((string?)entry["product_id"])["categories"]!.Values<string>().Contains("IgnoreWarehouseSpace")).Sum(entry => (int)entry["count"]!);

    private void Finish(JToken task)
    {
        foreach (var part in task["tasks"] ?? new JArray())
            Finish(part);
        var record = StoryTask.Record(Player, (string)task["_id"]!);
        if (record["finished_time"]!.Type != JTokenType.Null)
            return;
        (record["active"], record["finished_time"]) = (true, Player.Call.Now);
        GrantAccess(task);
    }

    private void GrantAccess(JToken row) => Reward.Grant(Player, row["rewards"]?.Where(reward => (string?)reward["type"] is "StoryTask" or "UnlockObject" or "Boost"));
}
