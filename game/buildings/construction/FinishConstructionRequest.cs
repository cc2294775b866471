/*
 * Buys the remaining work of a site: the base request reads and writes the completion time through
 * this class, and Finish brings materials and pin into line.
 */
using Tuppets.App;
using Tuppets.Shop;

namespace Tuppets.Buildings;

/// <summary>Buys the work that a site still needs. The player then taps its pin as ever.</summary>
public class FinishConstructionRequest(IPrice price, ConstructionDataProvider site) : FinishNowRequest<FinishConstructionRequest>(price)
{
    public override string CommandName => "buyFinishConstruction";

    protected override EpochTime? CompletionTime
    {
        get => site.Data.CompletionTime;
        set => site.Data.CompletionTime = value;
    }

    /// <summary>
    /// Read live, so it turns false if the site goes or its time runs out.
    /// </summary>
    protected override bool IsWorthBuying => !site.IsGone && site.Data.HasWorkLeft;

    protected override void Finish()
    {
        base.Finish();
        // IsReady also wants processed to reach needed, so this precedes the pin refresh.
        site.SetResourcesProcessed();
        site.ShowPins();
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("instance_id", site.Id);
    }
}
