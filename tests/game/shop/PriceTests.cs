/*
 * Covers the payment service: the price for finishing a job early, fixed prices looked up by name,
 * and store purchases that the server reports as pending. Stock holds the service together with
 * the balances, the popups and the park session whose bus carries the server's replies.
 */
using Tuppets.Items;
using Tuppets.Items.Tests;
using Tuppets.Park;

namespace Tuppets.Shop.Tests;

public sealed class PriceTests : IDisposable
{
    private readonly Stock _stock = new();

    public void Dispose() => _stock.Dispose();

    /// <summary>
    /// The price is the whole price times the share of time left times the amount: 10 with 900 of
    /// 3600 seconds gone, twice, is 10 * 0.75 * 2 = 15. A fraction such as 4.69 comes out as 5.
    /// Negative elapsed time raises the price, -10 of 100 giving 11. A job that is over, has no
    /// duration or has a negative price costs 0.
    /// </summary>
    [Theory]
    [InlineData(10, 900, 3600, 2, 15)]
    [InlineData(7, 33, 100, 1, 5)]
    [InlineData(4, 30, 60, 2, 4)]
    [InlineData(10, -10, 100, 1, 11)]
    [InlineData(10, 100, 100, 1, 0)]
    [InlineData(10, 900, 100, 1, 0)]
    [InlineData(10, 0, 0, 1, 0)]
    [InlineData(10, 0, 100, 0, 0)]
    [InlineData(-10, 0, 100, 1, 0)]
    public void The_rest_of_a_job_has_its_price(float wholePrice, int elapsed, int duration, int amount, uint price)
    {
        var rest = _stock.Payments.GetCompletionPrice(wholePrice, elapsed, duration, amount);
        Assert.Equal((price, Currency.Premium), (rest.Amount, rest.Currency));
    }

    [Fact]
    public void Fixed_prices_go_by_their_names()
    {
        Assert.Equal(2u, _stock.Payments.GetBuyOption("refill_energy_base").Amount);
        // Both lookups return one object, so a change to it would be seen by whoever asks for that
        // name next.
        Assert.Same(_stock.Payments.GetBuyOption("refill_energy_base"), _stock.Payments.GetBuyOption("refill_energy_base"));
        Assert.Contains("Unknown BuyOption tea", Assert.Throws<KeyNotFoundException>(() => _stock.Payments.GetBuyOption("tea")).Message);
        Assert.Throws<InvalidOperationException>(() => _stock.Payments.RegisterValidator(_stock.Products, PriceType.Balance));
    }

    [Fact]
    public void A_purchase_in_the_store_arrives_once()
    {
        var reply = new ParkSimulationResponse();
        // Fills the existing reply from JSON, so that the message looks like one that came from
        // the server.
        new App.GameJsonConverter().PopulateObject(reply, """
            {"pending_payments":[{"_id":"p1","amount":50,"granted_rewards":[{"type":"Product","params":{"product_id":"wood","amount":3}}]}]}
            """, false);
        // The server lists it again until it has heard that it arrived.
        _stock.Park.Session.Bus.Publish(new ParkBackendSimulationMessage(this, reply));
        _stock.Park.Session.Bus.Publish(new ParkBackendSimulationMessage(this, reply));
        // Two deliveries of p1 add the 50 crystals and the 3 wood once, and the player is told
        // once.
        Assert.Equal((50, 3), (_stock[ProductManager.PRODUCT_CURRENCY_PREMIUM], _stock["wood"]));
        Assert.Single(_stock.Popups);
        Assert.Equal(2, _stock.Payments.PaymentsInSession.Count);
        // Single also proves that the second delivery sent no further request.
        Assert.Contains("""{"command_name":"fetchPayedPremium","payment_id":"p1"}""", _stock.Park.Session.Transport.Sent.Single().postData);
    }
}
