/*
 * Answers with the whole table "gifts", from whose "daily" list DailyGift picks.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Gifts;

public sealed class GetGiftsProviders : Method
{
    public JToken Answer() => Tables["gifts"];
}
