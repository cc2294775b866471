using Tuppets.App;
using Tuppets.Shop;

namespace Tuppets.Buildings;

/// <summary>Buys the rest of the work at a started stage, also when nobody works at it. The finish pin completes it.</summary>
public class AccelerateUpgradeRequest(IPrice price, UpgradeModule module) : FinishNowRequest<AccelerateUpgradeRequest>(price)
{
    private readonly VOUpgrade _upgrade = module.GetCurrentUpgrade()!;

    public override string CommandName => "buyAccelerateUpgrade";

    protected override EpochTime? CompletionTime
    {
        get => _upgrade.CompletionTime;
        set => _upgrade.CompletionTime = value;
    }

    protected override bool IsWorthBuying => module.IsCurrent(_upgrade) && _upgrade.Started && !module.IsFinished;

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        AbstractUpgradeCommand.AddStage(data, module, _upgrade.UpgradeId);
    }
}
