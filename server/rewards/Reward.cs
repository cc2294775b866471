/*
 * Rolls rewards for later and gives them to players. Granting a list passes its entries one by one
 * to the Grant for a single reward, where the type decides what changes in the player's record,
 * park or stock. A Bundle goes back to the list form, so bundles can hold bundles. Rewards that
 * must be placed first are kept in pending_rewards until TakePending removes them.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Cave;
using Tuppets.Server.Products;
using Tuppets.Server.Storage;
using Tuppets.Server.StoryTasks;
using Tuppets.Server.Timechallenge;

namespace Tuppets.Server.Rewards;

/// <summary>Gives rewards, and rolls the ones that are to come.</summary>
public static class Reward
{
    /// <summary>The next loot: one of those that are possible.</summary>
    public static JArray Roll(Call call, JToken? possible) =>
        possible is JArray { Count: > 0 } rewards ? new JArray(rewards[call.Settings.Random.Next(rewards.Count)].DeepClone()) : [];

    /// <summary>
    /// Null counts as an empty list, so callers can pass a field that may be missing. Rewards are
    /// given in order, and a refusal stops the ones after it.
    /// </summary>
    public static void Grant(Player player, IEnumerable<JToken>? rewards)
    {
        foreach (var reward in rewards ?? [])
            Grant(player, (JObject)reward);
    }

    public static void Grant(Player player, JObject reward)
    {
        var user = player.User;
        // Looks a parameter up only when a case asks for it, so types that need none, such as
        // RefillEnergy, work without params.
        string Text(string name) => (string?)reward["params"]?[name] ?? throw new Refusal($"the reward {reward["type"]} has no {name}");
        // Goes through text, so 5 and "5" both work, while a fraction such as 5.5 fails to parse.
        int Amount() => int.Parse(Text("amount"), CultureInfo.InvariantCulture);

        switch ((string?)reward["type"])
        {
            case "Premium":
                GrantProduct(player, Stock.Crystals, Amount());
                break;
            case "PremiumShard":
                GrantProduct(player, Stock.Shards, Amount());
                break;
            case "Product":
                GrantProduct(player, Text("product_id"), Amount());
                break;
            case "PaintingBox":
                PaintingBoxes.Earn(player, Text("painting_box_id"), Amount());
                player.Count(Text("painting_box_id") + "_collected");
                break;
            case "Employee":
                player.Park["may_spawn_external_tuppets"] = (int)player.Park["may_spawn_external_tuppets"]! + 1;
                break;
            case "StoryTask":
                StoryTask.Activate(player, Text("story_task_id"));
                break;
            case "TimeChallenge":
                Challenge.Start(player, Text("time_challenge_id"));
                break;
            case "UnlockObject":
                // Nothing is added when the player has the object already.
                if (!player.Has(Text("object_id")))
                    ((JArray)user["unlocked_objects"]!).Add(Text("object_id"));
                break;
            case "EvoLevel":
                user["evolevel"] = player.Level + 1;
                break;
            case "Energy":
                player.AddEnergy(Amount());
                break;
            case "RefillEnergy":
                // Json.NET copies a value that already belongs to a record, so energy and
                // max_energy stay separate.
                user["energy"] = user["max_energy"];
                break;
            case "RefillFood":
                player.Park["current_food"] = player.Park["max_food"];
                break;
            case "Boost":
                AddBoost(user, Text("boost_type"), float.Parse(Text("factor"), CultureInfo.InvariantCulture));
                break;
            case "Bundle":
                // The list of a bundle lies beside params, not within it.
                Grant(player, reward["rewards"]);
                break;
            // These are only stored here, as a copy that is independent of the table or record the
            // reward came from.
            case "Decoration" or "Pets" or "Building" or "Construction" or "ExtraEmployee":
                ((JArray)user["pending_rewards"]!).Add(reward.DeepClone());
                break;
            case "NoReward" or "TimeSkip":
                break;
            default:
                // An unknown type is logged and not refused, so the other rewards of the list are
                // still given.
                player.Call.Log($"[Reward] {reward["type"]} can't be given yet.");
                break;
        }
    }

    /// <summary>Takes a reward from those that wait to be placed.</summary>
    public static JToken TakePending(Player player, string type, string? idName = null, string? id = null)
    {
        var pending = player.User["pending_rewards"]!;
        // Without idName the first waiting reward of the type is taken; with it, that parameter
        // must match id too.
        var reward = pending.FirstOrDefault(waiting => (string?)waiting["type"] == type && (idName == null || (string?)waiting["params"]![idName] == id));
        (reward ?? throw new Refusal($"no reward {type} {id} is waiting")).Remove();
        // Remove only detaches the reward from the list, so the caller still gets it whole.
        return reward;
    }

    /// <summary>
    /// Stock.Add comes first: it refuses a negative amount before the counter is touched.
    /// </summary>
    private static void GrantProduct(Player player, string product, int amount)
    {
        player.Stock.Add(product, amount);
        player.Count(product + "_collected", amount);
    }

    /// <summary>
    /// Keeps one entry for each boost type. The first boost starts from a factor of 1.0, and each
    /// later one is worked into the factor already stored, so boosts of one type build on each
    /// other.
    /// </summary>
    private static void AddBoost(JObject user, string type, float saved)
    {
        var boosts = (JArray)user["boosts"]!;
        // If no entry matches, boost is assigned within the Add call, so the last line changes the
        // stored entry in both cases.
        if (boosts.FirstOrDefault(boost => (string?)boost["boost_type"] == type) is not JObject boost)
            boosts.Add(boost = new JObject { ["boost_type"] = type, ["factor"] = 1.0 });
        boost["factor"] = Work.Boost((float)boost["factor"]!, saved);
    }
}
