/*
 * Works out from seconds of work what jobs and products should cost, and reports prices that
 * differ. Check reads the products and prototypes tables and finds nothing if either is missing.
 * Jobs walks both for objects with a completion_price, while Goods derives the work in sold
 * products through Work and Ways, which call each other down the chain of ingredients. Both hand
 * their seconds to Compare, where time becomes a price.
 */
using System.IO;
using System.Text.Json.Nodes;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Checks;

/// <summary>A crystal is worth ten minutes of work, whether a job is finished for it or something that took as long is bought.</summary>
public sealed class PriceCheck : IContentCheck
{
    private const double Crystal = 600;

    /// <summary>
    /// Tried in this order; the first that a job has counts. A job with a completion_price needs
    /// one of them, or First throws.
    /// </summary>
    private static readonly string[] Durations = ["duration", "Duration", "construction_time", "growth_duration", "loot_duration"];

    public IEnumerable<Fault> Check(ContentTree tree)
    {
        if (!File.Exists(tree.Folders.Full("tables/products.json")) || !File.Exists(tree.Folders.Full("tables/prototypes.json"))) return [];
        var (products, prototypes) = (Read("products"), Read("prototypes"));
        return [.. Jobs(tree.Folders, "products", products), .. Jobs(tree.Folders, "prototypes", prototypes), .. new Goods(tree.Folders, products, prototypes).Faults()];

        JsonNode Read(string table) => JsonNode.Parse(File.ReadAllText(tree.Folders.Full($"tables/{table}.json")))!;
    }

    private static IEnumerable<Fault> Jobs(ContentFolders folders, string table, JsonNode? node) => node switch
    {
        JsonArray list => list.SelectMany(entry => Jobs(folders, table, entry)),
        JsonObject job => job.SelectMany(member => Jobs(folders, table, member.Value))
            .Concat(job["completion_price"] is { } price ? Compare(folders, table, job, price, Durations.Select(name => (double?)job[name]).First(time => time != null)!.Value) : []),
        _ => [],
    };

    /// <summary>
    /// Cuts to four decimals: 100 seconds are 0.16666 crystals, times 10,000 is 1666.6, so the
    /// price is 0.1666. The added 0.001 keeps a number that floating point leaves just under a
    /// whole one from losing a step.
    /// </summary>
    private static IEnumerable<Fault> Compare(ContentFolders folders, string table, JsonObject job, JsonNode price, double seconds)
    {
        // Rounded down, so that a whole batch never costs a crystal too many.
        var right = Math.Floor((seconds / Crystal * 10_000) + 0.001) / 10_000;
        // Prices move in steps of 0.0001, so a tolerance of a tenth of that forgives floating
        // point but not a wrong last digit.
        if (Math.Abs((double)price - right) > 0.00001)
            yield return folders.FaultAt($"tables/{table}.json", (string?)(job["_id"] ?? job["Id"]) ?? "", $"{price.GetPath()} is {price}, but {seconds:0.#} seconds of work cost {right}.");
    }

    /// <summary>What is in a thing is the least work that brings one more of it, with all that it is made of.</summary>
    private sealed class Goods(ContentFolders folders, JsonNode products, JsonNode prototypes)
    {
        private readonly Dictionary<string, JsonObject> _all = products["products"]!.AsArray().ToDictionary(row => (string)row!["_id"]!, row => row!.AsObject());
        private readonly Dictionary<string, double> _known = [];
        private readonly int _seedsOfLargestField = prototypes["fields"]!.AsArray().Max(field => (int)field!["needed_seed_amount"]!);

        public IEnumerable<Fault> Faults() => _all.Where(row => IsSold(row.Value)).SelectMany(row => Compare(folders, "products", row.Value, row.Value["product_value"]!, Work(row.Key)));

        private static bool IsSold(JsonObject product) => (double)product["product_value"]! > 0;

        /// <summary>
        /// Seconds in one piece. A product that isn't sold counts as 0, so it is free as an
        /// ingredient and the descent ends there. A sold one that nothing brings also gets 0.
        /// Recipes among sold products must not run in a circle, as _known gets its entry only
        /// after Ways is done.
        /// </summary>
        private double Work(string id)
        {
            if (!_all.ContainsKey(id))
                throw new FaultException(folders.FaultAt("tables/products.json", id, $"There is no product \"{id}\"."));
            if (!_known.TryGetValue(id, out var seconds))
                _known[id] = seconds = IsSold(_all[id]) ? Ways(id).DefaultIfEmpty().Min() : 0;
            return seconds;
        }

        /// <summary>
        /// Each number is the seconds for one piece by one way. A recipe of 300 seconds with 2 of a
        /// source worth 100 takes 500, and if it results in 5, that is 100 apiece. Growth is first
        /// shared among the seeds of the largest field. Dyeing adds no time of its own.
        /// </summary>
        private IEnumerable<double> Ways(string id) =>
        [
            .. Each(prototypes["materialSuppliers"]!.AsArray(), "products", "amount", id, supplier => (double)supplier["quarry_duration"]!),
            .. Each(Parts(prototypes["animals"], "loot_info"), "Loot", "amount", id, loot => (double)loot["loot_duration"]!),
            .. Each(Parts(prototypes["animals"], "collect_info"), "Results", "Quantity", id, collecting => (double)collecting["Duration"]!),
            // A harvest gives the seeds back and no more.
            .. Each(Parts(products["products"], "seed_info").Where(seed => (string?)seed!["product_id"] != id), "HarvestResults", "Quantity", id,
                seed => (double)seed["growth_duration"]! / _seedsOfLargestField),
            .. Each(products["product_conversions"]!.AsArray(), "results", "quantity", id,
                recipe => (double)recipe["duration"]! + recipe["sources"]!.AsArray().Sum(source => Work((string)source!["product_id"]!) * (int)source["quantity"]!)),
            .. (_all[id]["clothing"] as JsonArray ?? []).Where(cloth => cloth!["dye_id"] != null).Select(cloth => Work((string)cloth!["original_product_id"]!) + Work((string)cloth["dye_id"]!)),
        ];

        private static IEnumerable<JsonNode?> Parts(JsonNode? rows, string part) => rows!.AsArray().Select(row => row![part]).Where(found => found != null);

        /// <summary>
        /// The whole time falls on the wanted result, even if the job gives others too. The seconds
        /// are asked for only after the filter, so Work doesn't descend into recipes that don't
        /// make this product.
        /// </summary>
        private static IEnumerable<double> Each(IEnumerable<JsonNode?> jobs, string results, string amount, string id, Func<JsonNode, double> seconds) =>
            from job in jobs
            from result in job[results]!.AsArray()
            where (string?)result["product_id"] == id
            select seconds(job) / (int)result[amount]!;
    }
}
