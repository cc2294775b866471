/*
 * Takes an unfinished stage off its building: Release runs first, then its record is removed.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.Upgrades;

public class CancelUpgrade : UpgradeCommand
{
    public override object? Run()
    {
        if (Upgrade.Finished)
            throw new Refusal(upgrade_id + " is finished");
        Release();
        Upgrade.Record.Remove();
        return null;
    }
}
