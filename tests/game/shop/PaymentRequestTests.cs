/*
 * Follows a refill of energy from the question in a popup, through payment in crystals, to the
 * command in the batch and the server's answer. Stock supplies the park session, the balances and
 * the popups that were asked for; UserManager works on the same bus and gateway. Crystals and
 * energy change on the client as soon as the button is clicked, before the batch is sent.
 */
using Tuppets.App;
using Tuppets.Core.Tests;
using Tuppets.Items;
using Tuppets.Items.Tests;
using Tuppets.Progress;
using Tuppets.Tests;
using Tuppets.Ui;

namespace Tuppets.Shop.Tests;

public sealed class PaymentRequestTests : IDisposable
{
    private const string Crystals = ProductManager.PRODUCT_CURRENCY_PREMIUM;

    private readonly Stock _stock = new();
    private readonly UserManager _user;

    public PaymentRequestTests()
    {
        var session = _stock.Park.Session;
        session.Constants["refill_energy_factor"] = 10;
        _stock[Crystals] = 20;
        _user = new UserManager(session.Bus, new UserService(session.Gateway), Fake.Silent<ISettingsManager>(), Fake.Silent<IEvoLevelManager>());
        // With this energy and the factor above a refill costs 14, the price both tests rely on.
        _user.UpdateEnergy(new EnergyInfo { Energy = 37.5f, MaxEnergy = 100 });
    }

    public void Dispose() => _stock.Dispose();

    [Fact]
    public void Energy_is_paid_for_first_and_the_server_has_the_last_word()
    {
        _user.RefillEnergy();
        var question = Assert.Single(_stock.Popups);
        Assert.Equal(14u, Assert.Single(((StandardNotificationData)question.Data).Prices!).Amount);
        Assert.Single(question.Buttons).OnUIButtonClicked();
        // 20 crystals less 14 leave 6, and the energy is full although the server hasn't answered
        // yet.
        Assert.Equal((6, 100f), (_stock[Crystals], _user.EnergyInfo.Energy));

        Assert.Contains("""{"command_name":"buyRefillEnergy","price_payed":14}""", _stock.Park.SendBatch());
        using var log = new RecordedLog();
        // The request as a whole succeeds, but the command in it has failed; its exception text
        // becomes the second popup.
        _stock.Park.Answer("""{"success":true,"data":{"result":1,"error_reason":6,"exception":"no line"}}""");
        Assert.Equal("no line", _stock.Popups[1].Data.Content);
    }

    [Fact]
    public void Without_crystals_nothing_happens()
    {
        // One crystal short of the price: the question still comes, and only the click on its
        // button finds that the balance is too low.
        _stock[Crystals] = 13;
        _user.RefillEnergy();
        _stock.Popups[0].Buttons.First().OnUIButtonClicked();
        Assert.Equal((13, 37.5f, "<purchase_error_balance_premium_text>"), (_stock[Crystals], _user.EnergyInfo.Energy, _stock.Popups[1].Data.Content));
        // An empty batch shows that the server isn't asked for a refill that wasn't paid.
        Assert.True(_stock.Park.Session.Services.GetService<IBatchManager>().LazyBatch.IsEmpty);
    }
}
