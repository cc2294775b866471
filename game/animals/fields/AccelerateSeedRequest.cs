using Tuppets.App;
using Tuppets.Shop;

namespace Tuppets.Animals;

/// <summary>Lets a crop ripen at once, also one that nobody looks after.</summary>
public class AccelerateSeedRequest(IPrice price, FieldDataProvider plot) : FinishNowRequest<AccelerateSeedRequest>(price)
{
    public override string CommandName => "buyAccelerateSeed";

    protected override EpochTime? CompletionTime
    {
        get => plot.Data.CompletionTime;
        set => plot.Data.CompletionTime = value;
    }

    protected override bool IsWorthBuying => plot is { Owner: not null, IsPlanted: true, IsRipe: false };

    protected override void Finish()
    {
        plot.Data.WorkBonus = Math.Max(1, plot.Data.WorkBonus);
        base.Finish();
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("instance_id", plot.Id);
    }
}
