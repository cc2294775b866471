using Tuppets.App;
using Tuppets.Shop;

namespace Tuppets.Villagers;

/// <summary>Buys the rest of a baby's growth, at one price however much is left.</summary>
/// <param name="executeAfter">The birth; it follows in the same batch.</param>
public class FinishBabyBirthRequest(IBasePrice price, VOFamilyInfo familyInfo, ICommand? executeAfter) : FinishNowRequest<FinishBabyBirthRequest>(price)
{
    public const string BUY_OPTION = "buy_baby_growth";

    public override string CommandName => "buyFinishBabyBirth";

    protected override EpochTime? CompletionTime
    {
        get => familyInfo.BabyCompletionTime;
        set => familyInfo.BabyCompletionTime = value;
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("instance_id", familyInfo.BuildingInstanceId);
    }

    protected override void OnCommandAdded()
    {
        base.OnCommandAdded();
        executeAfter?.Execute();
    }
}
