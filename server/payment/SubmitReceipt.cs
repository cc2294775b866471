/*
 * Turns a practice receipt into a pending payment, which FetchPayedPremium later credits and
 * removes. Answer checks the receipt, looks for its transaction in the receipts table and records
 * it there. Then it picks bonus items, counts the purchase in the player's record, and adds the
 * payment and its notification under one shared id. HasBought reads those counts for
 * GrantStarterPackRewards.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Notifications;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Payment;

/// <summary>A purchase in a store becomes a payment that waits to be fetched. The only receipts known here are those of the practice store.</summary>
public sealed class SubmitReceipt : Method
{
    private const int PaymentArrived = 192;
    private const string StoreItems = "payment_store_items";

    private JToken Config => Tables["payment_config"];

    /// <returns>Whether the player is credited with it, now or before: the game may then finish the transaction.</returns>
    public bool Answer(string productId, string transactionId, string receipt)
    {
        var buyer = Player.Id;
        var package = Config["payment_configs"]!.FirstOrDefault(package => (string?)package["package_name"] == productId);
        // The receipt has to repeat both ids: product p with transaction t needs practice:p:t.
        if (!Call.Settings.TakesPracticeReceipts || package is null || !Ids.IsId(transactionId) || receipt != $"practice:{productId}:{transactionId}")
        {
            Call.Log("[Payment] A receipt wasn't taken.");
            return false;
        }
        // A transaction pays once. Its owner gets true again without a second payment, anyone else
        // gets false.
        if (Call.Database.Text("SELECT player FROM receipts WHERE id = $1", transactionId) is { } owner)
            return owner == buyer;
        Call.Database.Run("INSERT INTO receipts (id, player, product, taken) VALUES ($1, $2, $3, $4)", transactionId, buyer, productId, Call.Now);

        // The array is filled here, before Count writes to payment_items; evaluated later,
        // FirstPaymentItems would find entries there and give nothing.
        JToken[] items = [.. FirstPaymentItems(), .. BonusItems(package)];
        Count(StoreItems, KeyOf(package));
        foreach (var item in items)
            Count("payment_items", (string)item["_id"]!);
        var id = Call.Settings.NewId();
        // The package's own rewards come first, and an item that occurs twice gives its rewards
        // twice.
        var rewards = new JArray(items.Prepend(package).SelectMany(row => row["rewards"] ?? new JArray()));
        Player.Documents.Add(FetchPayedPremium.Pending, id, new JObject { ["_id"] = id, ["amount"] = package["coins"], ["has_payed_premium"] = false, ["granted_rewards"] = rewards });
        Notification.Add(Player, id, PaymentArrived, []);
        return true;
    }

    public static bool HasBought(Player player, JToken package) => player.User[StoreItems]?[KeyOf(package)] != null;

    /// <summary>
    /// Turns a.b.c into a_b_c. Counting and HasBought have to build the key alike, or a purchase
    /// isn't found again.
    /// </summary>
    private static string KeyOf(JToken package) => ((string)package["package_name"]!).Replace('.', '_');

    private IEnumerable<JToken> FirstPaymentItems() =>
        Player.User["payment_items"] is { HasValues: true } ? [] : Config["payment_items_v2"]!.Where(item => (bool?)item["first_payment"] == true);

    private IEnumerable<JToken> BonusItems(JToken package)
    {
        var coins = (int)package["coins"]!;
        // The start and end times themselves are outside the window, while both coin bounds are
        // inside. A coins_max of 0 sets no upper bound, so 100 to 0 takes a package of 500.
        var window = Config["payment_items_config_v2"]!.FirstOrDefault(window => (long)window["start"]! < Call.Now && Call.Now < (long)window["end"]!
            && (int)window["coins_min"]! <= coins && ((int)window["coins_max"]! is var most && (most == 0 || coins <= most)));
        if (window is null || (string?)package["type"] == GrantStarterPackRewards.PackageType)
            return [];
        // A reference with amount 3 yields its item three times; OfType drops nulls.
        return window["payment_items"]!
            .SelectMany(reference => Enumerable.Repeat(Tables.Find("payment_config.payment_items_v2", (string?)reference["id"]), (int)reference["amount"]!)).OfType<JToken>();
    }

    // The colon is part of the key that the game reads.
    private void Count(string list, string id)
    {
        if (Player.User[list] is not JObject counts)
            Player.User[list] = counts = [];
        // A missing entry counts as 0, so the first purchase stores 1.
        counts[id] = new JObject { ["amount:"] = 1 + ((int?)counts[id]?["amount:"] ?? 0) };
    }
}
