/*
 * Measures how long Backend takes to answer one batch of 30 commands for a player with 2000 added
 * objects. Run logs in, lets Prepare fill the park of that session and write the batch, and then
 * sends the same batch 40 times, taking the median. All this happens in one process, on a database
 * in a temporary folder.
 */
using System.Diagnostics;
using System.IO;
using Newtonsoft.Json.Linq;
using Tuppets.Server;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Tools;

/// <summary>How long the server takes over a full batch in a large park.</summary>
public sealed class BatchMeasure : IMeasure
{
    private const int Objects = 2000;
    private const int Entries = 30;
    private const int Rounds = 40;

    private int _requests;

    public string Name => "batch";

    public IEnumerable<Measured> Run()
    {
        var folder = Directory.CreateTempSubdirectory("measure").FullName;
        try
        {
            // Declared inside the try, so the backend is disposed before the finally block deletes
            // the folder with its database.
            using var backend = new Backend(new ServerSettings { DatabaseFile = Path.Combine(folder, "parks.db"), Log = _ => { } }, () => "");
            var session = backend.Answer(Request("user", "loginAction", new string('a', 64), new JObject()), null).NewSession;
            var entries = backend.Work(call => Prepare(call.Player), session);
            var times = Enumerable.Range(0, Rounds).Select(_ =>
            {
                // The clock also covers writing the request as text and checking the reply.
                var clock = Stopwatch.StartNew();
                var reply = backend.Answer(Request("commands", "executeBatch", entries, "batch_lazy"), session).Text;
                // Splitting gives one piece more than there are matches, so 30 successes make 31
                // pieces. A single refused entry ends the measurement, as a refusal would cost
                // less than real work.
                return reply.Split("\"success\":true").Length == Entries + 1 ? clock.Elapsed.TotalMilliseconds : throw new InvalidOperationException("Refused: " + reply);
            }).Order().ToList();
            return [new($"{Entries} entries in a park of {Objects} objects", times[Rounds / 2], "ms", 40)];
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    // Workshops are planned, started, manned and given up again: each of these looks for a slot among all buildings.
    private static JArray Prepare(Player player)
    {
        // Two fifths are workbenches, 800 of 2000; the loop below fills up with 1200 copies of the
        // first material supplier, each under an id of its own.
        var benches = Enumerable.Range(0, Objects * 2 / 5).Select(_ => Add(player)).ToList();
        var plant = player.Documents.All("material_suppliers")[0];
        for (var count = benches.Count; count < Objects; count++)
            player.Documents.Add("material_suppliers", Ids.Create(), (JObject)plant.DeepClone());
        var worker = player.Documents.All("employees")[0]["_id"];
        // No round may be refused, so the supplies have to last for all 40 of them.
        player.Stock.Add("product_stone", 100_000);
        player.Park["current_food"] = 100_000;
        player.Documents.Save();
        // Each bench goes through the five steps in this order before the next bench begins, and
        // the last two undo the others, so the next round can start afresh. 30 entries need six
        // benches. Entries has to be a multiple of five: 32 would still give only 30 commands, and
        // Run would take the reply for a refusal.
        string[] steps = ["planProduction", "startProduction", "assignEmployeeToWorkingPlace", "unassignEmployeeFromWorkingPlace", "cancelProduction"];
        return new JArray(
            from bench in benches.TakeLast(Entries / steps.Length)
            from step in steps
            let slot = bench["production_slots"]![0]!["_id"]
            select JObject.FromObject(new
            {
                command_name = step,
                building_instance_id = bench["_id"],
                slot_id = slot,
                product_conversion_id = "recipe_biface",
                amount = 1,
                employee_id = worker,
                working_place_type = "production_slot",
                working_place_id = slot,
                work_bonus = 1,
                work_time = 0,
            }));
    }

    private static JObject Add(Player player)
    {
        var bench = new Building(new JObject { ["_id"] = Ids.Create(), ["building_id"] = "building_workbench" });
        // One new id for each production slot in the template. Prepare later reads the id of the
        // first slot from the record.
        bench.Equip(player, [.. bench.Template(player)["production_slots"]!.Select(_ => Ids.Create())]);
        player.Documents.Add("buildings", bench.Id, bench.Record);
        return bench.Record;
    }

    private string Request(string source, string method, params object[] parameters) => Json.Write(Json.From(new { source, method, @params = parameters, id = ++_requests }));
}
