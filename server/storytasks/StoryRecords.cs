using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;
using Tuppets.Server.Tables;

namespace Tuppets.Server.StoryTasks;

/// <summary>Fits the records of a park that was saved with an older story to today's tasks. What was done stays done.</summary>
public static class StoryRecords
{
    private const string Kind = "story_tasks";

    public static void Update(Player player)
    {
        var (epochs, story, notes) = (player.Call.Tables[Kind]["templates"]!, player.Call.Tables.Checksum(Kind), player.Notes(Kind));
        if ((string?)notes["checksum"] == story)
            return;
        notes["checksum"] = story;

        var old = player.Documents.All(Kind);
        var known = old.SelectMany(GameTables.WithParts).ToDictionary(record => (string)record["story_task_id"]!);
        foreach (var record in old)
            player.Documents.Remove(Kind, (string)record["story_task_id"]!);
        foreach (var epoch in epochs)
            player.Documents.Add(Kind, (string)epoch["_id"]!, Rebuilt(epoch, known, finished: null));

        // A finished task has begun what followed it then, not what follows it today.
        var next = epochs.SelectMany(GameTables.WithParts).Where(task => (long?)known.GetValueOrDefault((string)task["_id"]!)?["finished_time"] != null)
            .SelectMany(task => task["rewards"] as JArray ?? []).Where(reward => (string?)reward["type"] == "StoryTask").Select(reward => reward["params"]!["story_task_id"]!);
        foreach (var task in player.Call.Tables["new_player"]["user"]![Kind]!.Concat(next))
            StoryTask.Activate(player, (string)task!);
    }

    private static JArray PartsOf(JToken task) => task["tasks"] as JArray ?? [];

    /// <param name="finished">When the task above it was finished; a new part of that is not asked for afterwards.</param>
    private static JObject Rebuilt(JToken template, Dictionary<string, JObject> known, long? finished)
    {
        var id = (string)template["_id"]!;
        var record = (JObject?)known.GetValueOrDefault(id)?.DeepClone()
            ?? new JObject { ["story_task_id"] = id, ["active"] = finished != null, ["start_count"] = 0, ["finished_time"] = finished };
        record.Remove("tasks");
        if (PartsOf(template) is { Count: > 0 } parts)
            record["tasks"] = new JArray(parts.Select(part => Rebuilt(part, known, (long?)record["finished_time"])));
        return record;
    }
}
