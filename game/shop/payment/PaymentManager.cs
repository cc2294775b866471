/*
 * Keeps the fixed prices from the server, runs payment requests and takes in purchases that have
 * arrived from the store. It acts as the balance provider of each request it executes, but only
 * passes the questions on to the validator registered for the price's type. InitializeSelf asks
 * for the prices, and the service counts as initialized once OnPrototypes has stored them. Pending
 * purchases come with the park simulation message and are turned into FetchPaymentCommands.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Rules;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Dunmar.Payment;

/// <summary>The game's own prices. Whoever keeps a kind of balance says what it covers and takes from it.</summary>
public class PaymentManager(PaymentService paymentService, IMessageBus bus) : InitializableService(bus), IPaymentManager, IBalanceProvider
{
    private readonly Dictionary<string, VOBuyOption> _buyOptions = [];
    /// <summary>
    /// Holds at most one validator for each type. Checking, paying or alerting for a type without
    /// one throws a KeyNotFoundException.
    /// </summary>
    private readonly Dictionary<PriceType, IPriceValidator> _validators = [];
    private List<VOPaymentReward> _paymentRewards = [];

    public override int PriorityNum => 7;

    public virtual List<VOUserPayment> PaymentsInSession { get; } = [];

    /// <summary>
    /// Throws for an unknown name, and so also for each name before the server's list has arrived.
    /// </summary>
    public virtual IPrice GetBuyOption(string identifier) =>
        _buyOptions.TryGetValue(identifier, out var option) ? option.Price : throw new KeyNotFoundException("Unknown BuyOption " + identifier);

    public virtual IPrice GetCompletionPrice(IAccelerateable template, int elapsedTime, int duration, int amount) =>
        GetCompletionPrice(template.CompletionPrice, elapsedTime, duration, amount);

    /// <summary>
    /// Builds a new price on each call, so unlike a buy option the result may be changed.
    /// </summary>
    public virtual IPrice GetCompletionPrice(float completionPrice, int elapsedTime, int duration, int amount) =>
        new VOPrice(Prices.Rest(completionPrice, elapsedTime, duration, amount), Currency.Premium);

    public virtual void ExecuteRequest(IPaymentRequest request)
    {
        // Has to come before Execute, since validating and paying both go through Balance.
        request.Balance = this;
        request.Execute();
    }

    public virtual VOPaymentReward? GetPaymentReward(MongoId id) => _paymentRewards.Find(reward => reward.Id.Equals(id));

    public virtual void RegisterValidator(IPriceValidator validator, PriceType type)
    {
        // Refuses a second validator instead of replacing the first; a successor can register only
        // after the old one is deregistered.
        if (!_validators.TryAdd(type, validator))
            throw new InvalidOperationException("Tried to register second price validator for price type: " + type);
    }

    public virtual void DeregisterValidator(IPriceValidator validator, PriceType type) => _validators.Remove(type);

    public virtual PaymentFailure HasSufficientBalance(IBasePrice price, uint amount) => _validators[price.Type].HasSufficientBalance(price, amount);

    public virtual object? Pay(IBasePrice price, uint amount) => _validators[price.Type].Pay(price, amount);

    public virtual ShowPopupMessage? ShowInsufficientAlert(IBasePrice price, uint amount, PaymentFailure failure) =>
        _validators[price.Type].ShowInsufficientAlert(price, amount, failure);

    protected override void InitializeSelf()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<ParkBackendSimulationMessage>(OnSimulation));
        // No error callback is passed, and only the answer sets IsInitializedSelf.
        paymentService.GetPaymentPrototypes(null, OnPrototypes, null);
    }

    protected override void DeInitializeSelf()
    {
        // Validators have to register anew after this.
        _validators.Clear();
        PaymentsInSession.Clear();
    }

    private void OnPrototypes(GetPaymentPrototypesResponse response)
    {
        foreach (var option in response.BuyOptions ?? [])
            _buyOptions[option.Id] = option;
        _paymentRewards = response.PaymentRewards ?? [];
        IsInitializedSelf = true;
    }

    private void OnSimulation(ParkBackendSimulationMessage message)
    {
        if (message.Simulation.PendingPayments is not { Count: > 0 } payments)
            return;
        foreach (var payment in payments)
        {
            // Must come before the command is built, as its constructor counts this payment's
            // entries in the list. The first time it finds one and grants the purchase; if the
            // server lists the same payment again it finds two, and the player gets nothing twice.
            PaymentsInSession.Add(payment);
            new FetchPaymentCommand(payment, this).Execute();
        }
        ServiceLocator.Get<IBatchManager>().LazyBatch.Execute();
    }
}
