using Tuppets.App;
using Tuppets.App.Tests;
using Tuppets.Core.Tests;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Shop.Tests;

public sealed class PaymentRequestTests : IDisposable
{
    private readonly Session _session = new();
    private readonly BatchManager _batches;
    private readonly UserManager _user;
    private readonly List<ShowPopupMessage> _popups = [];
    private readonly Purse _purse = new() { Crystals = 20 };

    public PaymentRequestTests()
    {
        _batches = new BatchManager(new BatchService(_session.Gateway), _session.Bus);
        _batches.Initialize();
        _session.Services.RegisterInstance<IBatchManager>(null, _batches);
        _session.Services.RegisterInstance<IPaymentManager>(null, _purse);
        _session.Constants["refill_energy_factor"] = 10;
        _ = _session.Bus.Subscribe<ShowPopupMessage>(_popups.Add);
        _user = new UserManager(_session.Bus, new UserService(_session.Gateway), null, null);
        _user.UpdateEnergy(new EnergyInfo { Energy = 37.5f, MaxEnergy = 100 });
    }

    public void Dispose() => _session.Dispose();

    [Fact]
    public void Energy_is_paid_for_first_and_the_server_has_the_last_word()
    {
        _user.RefillEnergy();
        var question = Assert.Single(_popups);
        Assert.Equal(14u, Assert.Single(((StandardNotificationData)question.Data).Prices!).Amount);
        Assert.Single(question.Buttons).OnUIButtonClicked();
        Assert.Equal((6u, 100f), (_purse.Crystals, _user.EnergyInfo.Energy));

        _batches.LazyBatch.Execute();
        Assert.Contains("""{"command_name":"buyRefillEnergy","price_payed":14}""", _session.Transport.Sent[0].postData);
        using var log = new RecordedLog();
        _session.Answer("""{"result":{"batch_id":"batch_lazy","batch":[{"success":true,"data":{"result":1,"error_reason":6,"exception":"no line"}}]}}""");
        Assert.Equal("no line", _popups[1].Data.Content);
    }

    [Fact]
    public void Without_crystals_nothing_happens()
    {
        _purse.Crystals = 13;
        _user.RefillEnergy();
        _popups[0].Buttons.First().OnUIButtonClicked();
        Assert.Equal((13u, 37.5f, "buy some"), (_purse.Crystals, _user.EnergyInfo.Energy, _popups[1].Data.Content));
        Assert.True(_batches.LazyBatch.IsEmpty);
    }

    private sealed class Purse : IBalanceProvider, IPaymentManager
    {
        public uint Crystals { get; set; }

        public IPrice GetBuyOption(string identifier) => new VOPrice(identifier == "refill_energy_base" ? 2u : 0, Currency.Premium);

        public void ExecuteRequest(IPaymentRequest request)
        {
            request.Balance = this;
            request.Execute();
        }

        public PaymentFailure HasSufficientBalance(IBasePrice price, uint amount) => price.Amount * amount > Crystals ? PaymentFailure.Balance : PaymentFailure.None;

        public object Pay(IBasePrice price, uint amount)
        {
            Crystals -= price.Amount * amount;
            return price.Amount * amount;
        }

        public ShowPopupMessage ShowInsufficientAlert(IBasePrice price, uint amount, PaymentFailure failure) => new ShowErrorMessage(this, "buy some");

        public void RegisterValidator(IPriceValidator validator, PriceType type) => throw new NotSupportedException();

        public void DeregisterValidator(IPriceValidator validator, PriceType type) => throw new NotSupportedException();
    }
}
