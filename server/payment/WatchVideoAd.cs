using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Products;

namespace Tuppets.Server.Payment;

/// <summary>Shards for a film, a few times a day. The record keeps the times of today's films.</summary>
public sealed class WatchVideoAd : Command
{
    private const int SecondsADay = 86400;

    public override object? Run()
    {
        var today = (Player.User["video_ads"] ?? new JArray()).Select(time => (long)time).Where(time => time / SecondsADay == Call.Now / SecondsADay).ToArray();
        if (Player.Level < Tables.Constant("videoads_min_evolevel") || today.Length >= Tables.Constant("videoads_daily"))
            throw new Refusal("no film is on offer");
        Player.User["video_ads"] = new JArray(today.Append(Call.Now));
        Player.Stock.Add(Stock.Shards, (int)Tables.Constant("videoads_premium_shards"));
        return null;
    }
}
