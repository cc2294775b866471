using Tuppets.Server.Calls;

namespace Tuppets.Server.Upgrades;

public class CancelUpgrade : UpgradeCommand
{
    public override object? Run()
    {
        if ((bool)Upgrade["finished"]!)
            throw new Refusal(upgrade_id + " is finished");
        Release();
        Upgrade.Remove();
        return null;
    }
}
