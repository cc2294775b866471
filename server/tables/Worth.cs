using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Tables;

/// <summary>
/// A crystal is worth ten minutes of work, whether a job is finished for it or something that took as long is bought. So no table holds
/// these prices: they follow from the times. What has a value of 0 isn't sold.
/// </summary>
public static class Worth
{
    private const double Crystal = 600;
    private const string Price = "completion_price";
    private const string Value = "product_value";

    private static readonly string[] Durations = ["duration", "Duration", "construction_time", "growth_duration", "loot_duration"];

    public static void AddToJobs(JToken table)
    {
        foreach (var job in ((JContainer)table).DescendantsAndSelf().OfType<JObject>().ToList())
        {
            if (Durations.Select(name => (double?)job[name]).FirstOrDefault(time => time != null) is { } seconds)
                job[Price] = Of(seconds);
        }
    }

    public static void AddToGoods(JToken products, JToken prototypes)
    {
        var work = new Work(products, prototypes);
        foreach (var product in products["products"]!.Where(product => product[Value] == null).ToList())
            product[Value] = Of(work.In((string)product["_id"]!));
    }

    // Rounded down, so that a whole batch never costs a crystal too many.
    private static double Of(double seconds) => Math.Floor((seconds / Crystal * 10_000) + 0.001) / 10_000;

    /// <summary>What is in a thing is the least work that brings one more of it, with all that it is made of.</summary>
    private sealed class Work(JToken products, JToken prototypes)
    {
        private readonly Dictionary<string, JToken> _all = products["products"]!.ToDictionary(row => (string)row["_id"]!);
        private readonly Dictionary<string, double> _known = products["products"]!.Where(row => row[Value] != null).ToDictionary(row => (string)row["_id"]!, row => (double)row[Value]! * Crystal);
        private readonly int _seedsOfLargestField = prototypes["fields"]!.Max(field => (int)field["needed_seed_amount"]!);

        public double In(string id) => _known.TryGetValue(id, out var seconds) ? seconds : _known[id] = Ways(id).DefaultIfEmpty().Min();

        private IEnumerable<double> Ways(string id) =>
        [
            .. Each(prototypes["materialSuppliers"]!, "products", "amount", id, supplier => (double)supplier["quarry_duration"]!),
            .. Each(Parts(prototypes["animals"]!, "loot_info"), "Loot", "amount", id, loot => (double)loot["loot_duration"]!),
            .. Each(Parts(prototypes["animals"]!, "collect_info"), "Results", "Quantity", id, collecting => (double)collecting["Duration"]!),
            // A harvest gives the seeds back and no more.
            .. Each(Parts(products["products"]!, "seed_info").Where(seed => (string?)seed["product_id"] != id), "HarvestResults", "Quantity", id, seed => (double)seed["growth_duration"]! / _seedsOfLargestField),
            .. Each(products["product_conversions"]!, "results", "quantity", id,
                recipe => (double)recipe["duration"]! + recipe["sources"]!.Sum(source => In((string)source["product_id"]!) * (int)source["quantity"]!)),
            .. (_all.GetValueOrDefault(id)?["clothing"] as JArray ?? []).Where(cloth => (string?)cloth["dye_id"] != null).Select(cloth => In((string)cloth["original_product_id"]!) + In((string)cloth["dye_id"]!)),
        ];

        private static IEnumerable<JToken> Parts(JToken rows, string part) => rows.Select(row => row[part]).OfType<JObject>();

        private static IEnumerable<double> Each(IEnumerable<JToken> jobs, string results, string amount, string id, Func<JToken, double> seconds) =>
            from job in jobs
            from result in job[results]!
            where (string?)result["product_id"] == id
            select seconds(job) / (int)result[amount]!;
    }
}
