/*
 * Gives a test its view of one player's park and the means to set it up. Reading and building go
 * through the client like the game's own calls, while Own, Reach, Unlock and the feeding in Work
 * change the player on the server directly and so skip the game's rules. Raise joins these parts:
 * it provides goods, plan and level, has Build set up the site, sends a worker, waits and creates
 * the finished thing.
 */
using System.Security.Cryptography;
using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Tests;

/// <summary>Looks at a player's park through the game's own calls, and gives what a test needs to begin with.</summary>
public sealed class Village(RunningServer server, GameClient client)
{
    private readonly string _user = (string)client.Call("user", "getUser")["_id"]!;

    /// <summary>
    /// Asks the server anew at each use, so a token kept from earlier doesn't show later changes.
    /// </summary>
    public JToken Park => client.Call("park", "getCompleteParkOfUser", _user)["park"]!;

    /// <summary>
    /// 24 hexadecimal digits in lower case, random enough that ids made in different tests don't
    /// meet.
    /// </summary>
    public static string NewId() => RandomNumberGenerator.GetHexString(24, lowercase: true);

    public IEnumerable<JToken> All(string list) => Park[list]!;

    /// <summary>
    /// Adds to what is there and doesn't set it, and a negative amount is passed on as it is.
    /// </summary>
    public void Own(params (string Product, int Amount)[] products) => server.Host.Change(_user, player =>
    {
        foreach (var (product, amount) in products)
            player.Stock.Add(product, amount);
    });

    public void Reach(int level) => server.Host.Change(_user, player => player.User["evolevel"] = level);

    public void Unlock(string id) => server.Host.Change(_user, player => ((JArray)player.User["unlocked_objects"]!).Add(id));

    /// <summary>Marks out a site and brings all that is needed there.</summary>
    public string Build(string plan, int x, int y)
    {
        var site = NewId();
        // The site has to exist before material can be brought to it, so this command comes first.
        client.Command(Create("createConstruction", plan, site, x, y, null));
        foreach (var resource in Prototype("constructions", plan)["resources"]!)
            client.Command(new { command_name = "addMaterialToConstruction", construction_instance_id = site, product_id = resource["product_id"], amount = resource["count"] });
        return site;
    }

    /// <summary>Has something built from the site to the finished thing.</summary>
    public string Raise(string command, string prototype, string plan, int x, int y, object? more = null)
    {
        foreach (var resource in Prototype("constructions", plan)["resources"]!)
            Own(((string)resource["product_id"]!, (int)resource["count"]!));
        Unlock(plan);
        // Max keeps a player who is already further on from being set back to the level of the
        // plan.
        Reach(Math.Max(Level, (int)Prototype("constructions", plan)["evolevel"]!));
        var site = Build(plan, x, y);
        Work("construction", site);
        server.Wait((long)Prototype("constructions", plan)["construction_time"]!);
        var id = NewId();
        // The thing gets an id of its own and names the site that it replaces.
        var create = JObject.FromObject(Create(command, prototype, id, x, y, site));
        if (more != null)
            create.Merge(JObject.FromObject(more));
        client.Command(create);
        return id;
    }

    public int Level => (int)client.Call("user", "getUser")["evolevel"]!;

    /// <summary>Sends somebody who is free, well fed, to work and gives the villager's id.</summary>
    public string Work(string type, string id, int? option = null)
    {
        // Fills the food up to its maximum, so that hunger doesn't get in the way of the work.
        server.Host.Change(_user, player => player.Park["current_food"] = player.Park["max_food"]);
        // Throws when nobody is free, so a test can't have more jobs running than villagers.
        var villager = (string)All("employees").First(one => (string?)one["working_place_type"] == "none")["_id"]!;
        client.Command(new { command_name = "assignEmployeeToWorkingPlace", employee_id = villager, working_place_type = type, working_place_id = id, work_bonus = 1f, working_option = option });
        return villager;
    }

    public static object Create(string command, string prototype, string id, int x, int y, string? site) => new
    {
        command_name = command,
        prototype_id = prototype,
        cell_x = x,
        cell_y = y,
        rotation = 0f,
        scale = 1f,
        forced_id = id,
        construction_id = site,
        work_times = (object?)null,
    };

    public JToken Find(string list, string id) => All(list).Single(one => (string?)one["_id"] == id);

    public JToken Prototype(string list, string id) => client.Call("park", "getGamePrototypes", [null])[list]!.Single(one => (string?)one["_id"] == id);

    /// <summary>
    /// A product without an entry in the warehouse counts as 0.
    /// </summary>
    public int Stock(string product) =>
        (int?)client.Call("user", "getUser")["warehouse"]!["products"]!.FirstOrDefault(entry => (string?)entry["product_id"] == product)?["count"] ?? 0;
}
