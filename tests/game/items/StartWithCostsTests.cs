/*
 * Checks that a start with costs first offers the missing goods for sale and runs its commands
 * only once everything needed is in stock. Needing builds the object under test, Confirm presses
 * the first button of a popup that Stock recorded, and Counted raises _started when its command
 * runs. xUnit makes a new instance for each case, so stock, popups and counter begin afresh.
 */
using Tuppets.App;

namespace Tuppets.Items.Tests;

public sealed class StartWithCostsTests : IDisposable
{
    private const string Crystals = ProductManager.PRODUCT_CURRENCY_PREMIUM;

    private readonly Stock _stock = new();
    private bool _mayStart = true;
    private int _started;

    public void Dispose() => _stock.Dispose();

    // Ten wood at 1.2 crystals each, and the fee.
    [Theory]
    [InlineData(false, 0, 10, 0, 0, true, 0)]
    [InlineData(false, 5, 10, 5, 1, true, 5)]
    [InlineData(false, 5, 4, 13, 1, true, 5)]
    [InlineData(false, 5, 4, 12, 2, false, 12)]
    [InlineData(true, 0, 10, 0, 0, true, 0)]
    [InlineData(true, 0, 4, 8, 1, true, 0)]
    [InlineData(true, 15, 4, 23, 2, true, 15)]
    [InlineData(true, 15, 4, 16, 3, false, 16)]
    [InlineData(true, 15, 10, 14, 2, false, 14)]
    public void The_fee_and_what_is_missing_have_to_be_there_together(bool inTurn, int fee, int wood, int crystals, int popups, bool starts, int left)
    {
        (_stock["wood"], _stock[Crystals]) = (wood, crystals);
        // With 4 wood, 6 are missing: 6 x 1.2 = 7.2, charged as 8. A fee of 5 on top needs 13
        // crystals, so 12 are one too few.
        var start = Needing(("wood", 10), (Crystals, fee));
        if (inTurn)
            start.AskInTurn("Buy?");
        else
            start.AskOnce();
        // A confirmation can bring up a further popup, so the count is read again in each round;
        // the balance error ends the loop unconfirmed.
        for (var i = 0; i < _stock.Popups.Count && _stock.Popups[i].Data.Title != Loca.Get("purchase_error_balance_premium_title"); i++)
            Confirm(i);
        Assert.Equal((popups, starts ? 1 : 0, left, starts ? 10 : wood), (_stock.Popups.Count, _started, _stock[Crystals], _stock["wood"]));
    }

    [Fact]
    public void Nothing_is_paid_for_what_is_not_for_sale_has_gone_or_has_started()
    {
        _stock[Crystals] = 50;
        Needing(("wood", 1), ("idol", 1)).AskOnce();
        Confirm(0);
        Assert.Equal(Loca.Get("may_not_buy_product_popup_title"), _stock.Popups[1].Data.Title);

        Needing(("wood", 1)).AskOnce();
        _mayStart = false;
        Confirm(2);
        Assert.Equal((0, 50), (_started, _stock[Crystals]));

        _mayStart = true;
        // The popup is still the one from before. Its second confirmation neither starts nor pays
        // again, so 50 loses only 1.2, rounded up to 2.
        Confirm(2);
        Confirm(2);
        Assert.Equal((1, 48), (_started, _stock[Crystals]));
    }

    private void Confirm(int popup) => _stock.Popups[popup].Buttons.First().OnClickHandler();

    private StartWithCosts Needing(params (string, int)[] needs) => new()
    {
        Name = "production",
        ObjectType = "production_slot",
        ObjectId = "recipe",
        Needs = ProductUtils.Counts(needs),
        MayStart = () => _mayStart,
        Commands = () => [new Counted(this)],
    };

    private sealed class Counted(StartWithCostsTests tests) : AbstractCommand
    {
        public override string CommandName => "start";

        protected override void ExecuteCommand() => tests._started++;

        protected override void AddTransferData(Dictionary<string, object?> data)
        {
        }
    }
}
