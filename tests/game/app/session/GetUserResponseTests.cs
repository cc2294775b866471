/*
 * Checks how the server's user record is turned into GetUserResponse and back by
 * GameJsonConverter. One test sends a full record through both directions and compares the two as
 * sorted text; the others read small records and look at single derived values. The Session is
 * created before each test and disposed after it, although the tests themselves only talk to the
 * converter.
 */
using Newtonsoft.Json.Linq;

namespace Tuppets.App.Tests;

public sealed class GetUserResponseTests : IDisposable
{
    /// <summary>
    /// The spelling and case of the names matter here, because the written record is compared with
    /// this text name by name. Odd ones such as "amount:" and the mix of "Role" and
    /// "tutorials_todo" have to stay as they are.
    /// </summary>
    private const string Record = """
        {"_id":"p1","payment_id":9000000001,"portal_game_unr":5,"server_time":1700000000,"Role":1,"Settings":{"avatar_id":"ooma","sound_enabled":true,
        "graphic_settings_animations_off":false,"invite_enabled":true,"popup_notification_filter":1,"username_validated":false,"show_ingame_infos":true,
        "enable_building_notifies":false,"enable_high_graphics":true},"Warehouse":{"max_space":150,"space_bought":2,"Products":[
        {"product_id":"berries","count":4,"durability":0.5,"part_id":["a","b"]}]},"Statistics":{"wood_produced":3.5},"tutorials_todo":["first"],"Energy":30.5,
        "max_energy":40.0,"unlocked_objects":["hut"],"finished_research":["fire"],"EvoLevel":3,"story_tasks":[{"story_task_id":"e_01","Active":true,"start_count":2,
        "Tasks":[{"story_task_id":"c_01","Active":false,"start_count":0,"Tasks":null,"finished_time":1690000000}],"finished_time":null}],
        "friend_buff_active_time":1700000500,"max_friends":10,"pending_rewards":[{"type":"Pets","params":{"pets_id":"owl"},"icon":"x"}],
        "time_challenges":[{"template_id":"t1","state":2,"time_left":90,"user_notified":true}],"premium_chests":["small"],"is_intern":true,"payment_store_items":{"pouch":{"amount:":2}},
        "payment_items":{"name":{"amount:":1}},"video_ads":[1699999999],"boosts":[{"boost_type":"field","factor":0.9}],"login":"Ann"}
        """;

    private readonly Session _session = new();
    private readonly GameJsonConverter _json = new();

    public void Dispose() => _session.Dispose();

    [Fact]
    public void Nothing_is_lost_between_reading_and_writing()
    {
        var written = JObject.Parse(_json.SerializeObject(_json.DeserializeObject<GetUserResponse>(Record)));
        Assert.Equal(Sorted(JObject.Parse(Record)), Sorted(written));
    }

    /// <summary>
    /// Names are matched whatever their case, and a 1 counts as true for username_validated.
    /// Without a validated name, or without any settings, the placeholder is shown instead of the
    /// login. Roles 1 and 2 may cheat, role 4 may not.
    /// </summary>
    [Theory]
    [InlineData("""{"login":"Ann","settings":{"username_validated":1},"role":2}""", "Ann", true)]
    [InlineData("""{"LOGIN":"Ann","SETTINGS":{"username_validated":false},"ROLE":1}""", "<username_placeholder>", true)]
    [InlineData("""{"login":"Ann","role":4}""", "<username_placeholder>", false)]
    public void The_name_is_shown_once_the_player_has_picked_it(string record, string name, bool mayCheat)
    {
        IUser user = _json.DeserializeObject<GetUserResponse>(record)!;
        Assert.Equal((name, mayCheat), (user.Username, user.MayCheat));
    }

    [Fact]
    public void Purchases_count_under_the_servers_own_key()
    {
        // The key ends in a colon: "amount:" gives 3, while plain "amount" is passed over and
        // leaves 0. The server time is accepted as a quoted number too.
        var user = _json.DeserializeObject<GetUserResponse>("""{"server_time":"1700000000","payment_items":{"a":{"amount:":3},"b":{"amount":3}}}""")!;
        Assert.Equal((3, 0, 1700000000), (user.BoughtPaymentItems["a"].Amount, user.BoughtPaymentItems["b"].Amount, DateUtils.ToUnixTime(user.ServerTime)));
    }

    /// <summary>
    /// Properties are sorted by name at every depth, so their order does not matter, but lists keep
    /// theirs: {"b":1,"a":[2,1]} becomes {a:[2,1],b:1}. Numbers are compared as written, so 40.0
    /// and 40 would differ.
    /// </summary>
    private static string Sorted(JToken token) => token switch
    {
        JObject record => "{" + string.Join(',', record.Properties().OrderBy(p => p.Name, StringComparer.Ordinal).Select(p => p.Name + ":" + Sorted(p.Value))) + "}",
        JArray list => "[" + string.Join(',', list.Select(Sorted)) + "]",
        _ => token.ToString(Newtonsoft.Json.Formatting.None),
    };
}
