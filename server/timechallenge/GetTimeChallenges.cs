/*
 * Answers with the table of challenges, not with the player's records.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Timechallenge;

public sealed class GetTimeChallenges : Method
{
    public JToken Answer() => Tables[Challenge.Table];
}
