using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.Payment;

/// <summary>The goods of the starter pack without a receipt: once, and only on a server on which purchases cost nothing anyway.</summary>
public sealed class GrantStarterPackRewards : Command
{
    public const string PackageType = "starterpack";

    private const string Counter = "webgl_starter_pack_fetched";

    public override object? Run()
    {
        var package = Tables["payment_config"]["payment_configs"]!.FirstOrDefault(package => (string?)package["type"] == PackageType);
        if (package is null || !Call.Settings.TakesPracticeReceipts || Player.Counted(Counter) > 0 || SubmitReceipt.HasBought(Player, package))
            throw new Refusal("there is no starter pack to give");
        Reward.Grant(Player, package["rewards"]);
        Player.Count(Counter);
        return null;
    }
}
