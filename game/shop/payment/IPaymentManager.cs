using Tuppets.Park;

namespace Tuppets.Shop;

/// <summary>The game's prices in crystals, and everything that is paid.</summary>
public interface IPaymentManager
{
    /// <summary>A fixed price by its name. It is shared: scale a copy.</summary>
    IPrice GetBuyOption(string identifier);

    /// <summary>What it costs to finish a timed job now.</summary>
    /// <param name="elapsedTime">Seconds of the job that are over.</param>
    /// <param name="duration">Seconds of the whole job.</param>
    /// <param name="amount">How many pieces the job makes.</param>
    IPrice GetCompletionPrice(IAccelerateable template, int elapsedTime, int duration, int amount);

    IPrice GetCompletionPrice(float completionPrice, int elapsedTime, int duration, int amount);

    void ExecuteRequest(IPaymentRequest request);

    VOPaymentReward? GetPaymentReward(MongoId id);

    /// <summary>Purchases in the store that arrived since the start.</summary>
    List<VOUserPayment> PaymentsInSession { get; }
}
