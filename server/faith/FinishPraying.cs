using Tuppets.Server.Calls;
using Tuppets.Server.Products;

namespace Tuppets.Server.Faith;

public sealed class FinishPraying : CancelPraying
{
    public override object? Run()
    {
        Due.Check(Call, Slot["completion_time"]);
        Player.Stock.Add(Stock.Shards, (int)Tables.Constant("pray_reward"));
        Player.Count("prayed");
        return base.Run();
    }
}
