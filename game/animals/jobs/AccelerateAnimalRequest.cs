using Tuppets.App;
using Tuppets.Shop;

namespace Tuppets.Animals;

/// <summary>Buys the rest of the job that runs at an animal.</summary>
/// <typeparam name="T">The command itself.</typeparam>
public abstract class AccelerateAnimalRequest<T>(IBasePrice price, AnimalDataProvider animal) : FinishNowRequest<T>(price)
    where T : AccelerateAnimalRequest<T>
{
    protected override EpochTime? CompletionTime
    {
        get => animal.Data.CompletionTime;
        set => animal.Data.CompletionTime = value;
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("instance_id", animal.Id);
    }
}
