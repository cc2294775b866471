/*
 * Finds a player's story tasks and starts them. The tables hold the templates as trees of tasks,
 * and the player's documents hold a record tree for each top task under that task's id. Record
 * leads from the id of a task at any depth to its record, which callers then change in place.
 * Activate uses it to switch a task on and to store the count that its progress starts from.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;
using Tuppets.Server.Tables;

namespace Tuppets.Server.StoryTasks;

/// <summary>The player's records of story tasks. Each top one is a document with all its parts.</summary>
public static class StoryTask
{
    public static JObject Record(Player player, string id)
    {
        // The id may belong to a nested part, but documents are filed by their top task. So the
        // template trees are searched first for the one that contains it.
        var epoch = player.Call.Tables["story_tasks"]["templates"]!.FirstOrDefault(epoch => GameTables.WithParts(epoch).Any(task => (string?)task["_id"] == id));
        // A missing document is replaced by an empty object, which matches no id and so ends in
        // the same refusal.
        return GameTables.WithParts(player.Documents.Find("story_tasks", (string?)epoch?["_id"] ?? "") ?? []).FirstOrDefault(task => (string?)task["story_task_id"] == id)
            ?? throw new Refusal("there is no story task " + id);
    }

    public static JObject Template(Call call, string id) => call.Tables.Row("story_tasks.templates", id);

    public static void Activate(Player player, string id)
    {
        // A task that is already active keeps its start count; setting it again would lose the
        // progress made since.
        var record = Record(player, id);
        if ((bool)record["active"]!)
            return;
        record["active"] = true;
        record["start_count"] = StartCount(player, Template(player.Call, id));
    }

    /// <summary>Whether the player has a task of a type to do right now.</summary>
    public static bool IsUnderWay(Player player, string type) => player.Documents.All("story_tasks").SelectMany(GameTables.WithParts)
        .Any(task => (bool)task["active"]! && task["finished_time"]!.Type == JTokenType.Null && (string?)Template(player.Call, (string)task["story_task_id"]!)["type"] == type);

    // Most tasks count from the moment in which they begin.
    private static int StartCount(Player player, JObject template)
    {
        // A "produce" task for product "hay" reads the counter hay_produced; if that stands at 12,
        // start_count becomes 12. A "build" task whose progress_dependent is "false" falls through
        // to the last case and starts from 0.
        string? Param(string name) => (string?)template["params"]?[name];
        return (int)((string?)template["type"] switch
        {
            "build" when Param("progress_dependent") != "false" => player.Counted(Param("object_id") + "_built"),
            "produce" => player.Counted(Param("product_id") + "_produced"),
            "collectProduct" => player.Counted(Param("product_id") + "_collected"),
            "animalEnterEnclosure" => player.Counted(Param("animal_id") + "_enter_enclosure"),
            "birthBaby" => player.Counted("babies_born"),
            "expand" => player.Counted("zoo_extensions"),
            "playedinrow" => player.Counted("played_in_row"),
            "accel" => player.Counted("buildings_accelerated"),
            "expandenclosures" => player.Counted("enclosure_extensions"),
            _ => 0,
        });
    }
}
