/*
 * Ends a prayer with its reward: the workers finish, pray_reward shards go into the stock and the
 * slot is reset.
 */
using Tuppets.Server.Products;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Faith;

public sealed class FinishPraying : PrayingCommand
{
    public override object? Run()
    {
        Workers.Finish(Player, Place, work_times);
        Player.Stock.Add(Stock.Shards, (int)Tables.Constant("pray_reward"));
        Player.Count("prayed");
        EndPrayer();
        return null;
    }
}
