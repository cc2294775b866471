using System.Collections;
using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Server.Park;
using Tuppets.Server.User;

namespace Tuppets.Tools;

/// <summary>The running game beside the records that the server would send to the next start.</summary>
public sealed class Sides
{
    // Each side rounds its times to seconds, and so does the difference of the clocks.
    private const double RoundedSeconds = 3;

    // The game works it out from the skills of those who are there, and the server only keeps what it was at first.
    private const string YieldBonus = "dropbonus";

    private static readonly IAspect[] _aspects =
        [.. typeof(IAspect).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(IAspect)))
            .OrderBy(type => type.Name).Select(type => (IAspect)Activator.CreateInstance(type)!)];

    private static readonly DefaultContractResolver _contracts = new();
    private static readonly JsonSerializer _reader = JsonSerializer.Create(new JsonSerializerSettings { Converters = [.. new GameJsonConverter().CustomConverters] });
    private static readonly string[] _keys = ["_id", "story_task_id", "upgrade_id", "chamber_id", "painting_id", "boost_type"];
    private static readonly string[] _finishTimes = ["completion_time", "work_finished_time", "quarry_completion_delta_time"];

    // What is left of these after the work is over means nothing.
    private static readonly string[] _ofWork = ["work_bonus", "working_option"];

    private readonly List<string> _differences = [];
    private readonly double _lateSeconds;

    /// <param name="longestUnsaved">The server starts a clock when the batch arrives, so its times may be later by that much.</param>
    internal Sides(PlayedGame game, TimeSpan longestUnsaved)
    {
        Game = game;
        (User, Park) = game.Ask(player => (GetUser.Read(player), ParkRecord.Read(player)));
        _lateSeconds = longestUnsaved.TotalSeconds + RoundedSeconds;
    }

    public PlayedGame Game { get; }

    /// <summary>The player's record in the running game.</summary>
    public GetUserResponse GameUser => (GetUserResponse)Game.Get<IUserManager>().User;

    /// <summary>The server's record of the player.</summary>
    public JObject User { get; }

    /// <summary>The server's record of the park.</summary>
    public JObject Park { get; }

    /// <summary>
    /// Holds a value, list, dictionary or record of the game against the server's. A record is compared in every member that both
    /// know by the same JSON name, so a member that is added to it is checked from then on.
    /// </summary>
    /// <param name="except">JSON names of members that may differ, at any depth.</param>
    public void Same(string name, object? game, JToken? server, params string[] except)
    {
        if (IsNothing(game) && IsNothing(server))
            return;
        if (game is null || server is null or { Type: JTokenType.Null })
            Differ(name, game, server);
        else if (server is JArray list && game is IEnumerable items)
            SameList(name, [.. items.Cast<object?>()], list, except);
        else if (server is JObject entries && game is IDictionary dictionary)
            SameEntries(name, dictionary, entries, except);
        else if (server is JObject record)
            SameRecord(name, game, record, except);
        else if (!IsSameValue(game, server))
            Differ(name, game, server);
    }

    /// <summary>For numbers that the two sides may round apart.</summary>
    public void Near(string name, double game, JToken? server, double by)
    {
        if (Math.Abs(game - ((double?)server ?? 0)) > by)
            Differ(name, game, server);
    }

    public void Differ(string name, object? game, JToken? server) =>
        _differences.Add($"{name}: {Tell(game)} in the game, {(server is null or { Type: JTokenType.Null } ? "none" : server is JObject ? "one" : server.ToString(Formatting.None))} on the server");

    internal List<string> Differences()
    {
        foreach (var aspect in _aspects)
            aspect.Compare(this);
        return _differences;
    }

    private static bool IsNothing(object? value) => value switch
    {
        JValue plain => IsNothing(plain.Value),
        null or false or "" or MongoId { Value: null or "" } => true,
        IEnumerable items => !items.Cast<object>().Any(),
        _ => IsNumber(value) && Convert.ToDouble(value, CultureInfo.InvariantCulture) == 0,
    };

    private static bool IsNumber(object value) => value is int or uint or long or ulong or float or double;

    private static IEnumerable<JsonProperty> MembersOf(object record) =>
        (_contracts.ResolveContract(record.GetType()) as JsonObjectContract)?.Properties.Where(member => member is { Ignored: false, Readable: true }) ?? [];

    private static object? MemberOf(object? record, string name) =>
        record is null ? null : MembersOf(record).FirstOrDefault(member => member.PropertyName == name)?.ValueProvider!.GetValue(record);

    private static string? TextOf(object? value) => value is null ? null : JToken.FromObject(value, _reader).ToString();

    private void SameRecord(string name, object game, JObject server, string[] except)
    {
        var isIdle = _finishTimes.All(time => IsNothing(server[time]));
        foreach (var member in MembersOf(game))
        {
            var key = member.PropertyName!;
            if (key.Equals(YieldBonus, StringComparison.OrdinalIgnoreCase) || except.Contains(key, StringComparer.OrdinalIgnoreCase) || (isIdle && _ofWork.Contains(key, StringComparer.OrdinalIgnoreCase)))
                continue;
            // The server leaves out a time that isn't set; any other member that it lacks is the game's own.
            var theirs = server.GetValue(key, StringComparison.OrdinalIgnoreCase);
            if (theirs != null || (member.PropertyType == typeof(EpochTime) && member.Writable))
                Same($"{name}.{key}", member.ValueProvider!.GetValue(game), theirs, except);
        }
    }

    private void SameEntries(string name, IDictionary game, JObject server, string[] except)
    {
        var ours = game.Keys.Cast<object>().ToDictionary(key => key.ToString()!, key => game[key]);
        foreach (var key in ours.Keys.Union(server.Properties().Select(entry => entry.Name)))
            Same($"{name}.{key}", ours.GetValueOrDefault(key), server[key], except);
    }

    private void SameList(string name, object?[] game, JArray server, string[] except)
    {
        if (server.All(item => item.Type == JTokenType.String) && game.All(item => item is string or MongoId))
        {
            // Ids stand in no order.
            var (ours, theirs) = (game.Select(TextOf).ToList(), server.Values<string>().ToList());
            ours.RemoveAll(theirs.Remove);
            if (ours.Count + theirs.Count > 0)
                _differences.Add($"{name}: [{string.Join(", ", ours)}] only in the game, [{string.Join(", ", theirs)}] only on the server");
        }
        else if (Array.Find(_keys, key => server.All(item => item is JObject && item[key] != null) && game.All(item => MemberOf(item, key) != null)) is { } key)
        {
            var (ours, theirs) = (game.ToLookup(item => TextOf(MemberOf(item, key))), server.ToLookup(item => (string?)item[key]));
            foreach (var id in ours.Select(group => group.Key).Union(theirs.Select(group => group.Key)))
            {
                if (ours[id].Count() > 1)
                    _differences.Add($"{name}[{id}]: {ours[id].Count()} times in the game");
                Same($"{name}[{id}]", ours[id].FirstOrDefault(), theirs[id].FirstOrDefault(), except);
            }
        }
        else
        {
            for (var i = 0; i < Math.Max(game.Length, server.Count); i++)
                Same($"{name}[{i}]", game.ElementAtOrDefault(i), server.ElementAtOrDefault(i), except);
        }
    }

    private bool IsSameValue(object game, JToken server)
    {
        var isNumber = server.Type is JTokenType.Integer or JTokenType.Float;
        if (game is EpochTime time)
            return isNumber && Math.Abs(OnServerClock(time) - (double)server) <= _lateSeconds;
        if (!isNumber || !IsNumber(game))
            return TextOf(game) == TextOf(server.ToObject(game.GetType(), _reader));
        // The game counts in single precision.
        return Math.Abs(Convert.ToDouble(game, CultureInfo.InvariantCulture) - (double)server) <= (game is float or double ? 0.002 + (Math.Abs((double)server) * 1e-5) : 0);
    }

    private long OnServerClock(EpochTime time) => time.ToLong() - (long)Game.Get<IUserManager>().ClientServerTimeDiff.TotalSeconds;

    private string Tell(object? value) => value switch
    {
        null => "none",
        EpochTime time => $"{OnServerClock(time)} (in {time - EpochTime.NOW():0} s)",
        IEnumerable items and not string => $"{items.Cast<object>().Count()} entries",
        _ => value.ToString() == value.GetType().FullName ? "one" : value.ToString()!,
    };
}
