namespace Tuppets.Server.Upgrades;

public class CancelUpgrade : UpgradeCommand
{
    public override object? Run()
    {
        Release();
        Upgrade.Remove();
        return null;
    }
}
