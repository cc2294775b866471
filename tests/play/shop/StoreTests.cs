/*
 * Buys packages with the practice store and checks that each payment is credited exactly once,
 * whatever interrupts it. ChoosePackage leads to the store's dialog, which "=Confirm", "=Cancel"
 * or "=Fail" answers. A confirmed purchase leaves a receipt in OpenReceipts, which goes away once
 * the crystals are credited. The tests cut this path at different points, by DeafVerifier, a
 * spoiled line, a killed game or an ended session, and expect the next start to complete it.
 * SleepyStore stands in front of the real store to delay its start.
 */
using System.Threading;
using Engine;
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Shop;
using static Tuppets.Tests.Play.Shopping;

namespace Tuppets.Tests.Play;

public sealed class StoreTests
{
    /// <summary>
    /// Titles of the popups after a purchase, in their order. Lists are compared whole, so thanks
    /// given twice would fail a test.
    /// </summary>
    private static readonly string[] _arrival = ["Thank you!", "Crystals are here", "All yours!"];

    [Fact]
    public void Without_a_store_nothing_is_offered_for_money_and_a_poor_player_is_told_once()
    {
        // Only the client lacks the store; the server is set up with one. The single crystal makes
        // the bargain too dear.
        using var game = Start(WithStore with { HasPracticeStore = false, Server = server => server.WithPracticeStore(), Park = park => park.NoQuests().Crystals(1) });
        Assert.Equal(["PremiumChest", "PrimeDayOfferButton"], game.Offers().Order());
        Assert.Empty(game.Controls("crystals/more"));

        game.Tap("PrimeDayOfferButton");
        game.Tap("buy");
        game.Tap("=OK");
        game.Wait(30);
        // The wait gives a repeated message time to appear; the poor player must not be told
        // again.
        Assert.Empty(game.ReadPopups());

        // Asking for the bank outright, by a link, is answered each time it is asked, but opens no
        // window.
        Bootstrap.Instance.OpenLink("action:payment");
        Assert.Equal(["No store"], game.ReadPopups());
        game.Wait(30);
        Assert.False(game.HasPopup);
        Assert.Empty(game.Controls("BankWindow"));
    }

    [Fact]
    public void A_cancel_and_a_failure_bring_nothing_and_a_purchase_brings_all_that_its_card_promised()
    {
        using var game = Start();
        game.ChoosePackage(4);
        // Each card is read as its labels without the first. The second amount is the first raised
        // by the percentage and rounded: 615 × 1.3 = 799.5 gives 800.
        Assert.Equal(
            ["50 Crystals 0.99 €", "+10% 118 Crystals 130 Crystals 1.99 €", "+20% 300 Crystals 360 Crystals 4.99 €",
                "+30% 615 Crystals 800 Crystals 9.99 €", "x3 x2 +40% 1286 Crystals 1800 Crystals 19.99 €"],
            game.Controls("PackageCard").Select(card => string.Join(' ', card.AllBelow<Label>().Skip(1).Select(label => label.Text))));
        Assert.Equal([0, 0, 0, 2, 3], game.Controls("PackageCard").Select(card => card.AllBelow<BonusItemViewModel>().Count));
        game.Tap("=Cancel");
        Assert.Empty(game.ReadPopups());
        game.ChoosePackage(4);
        // Going back must count as a cancel, with no message of failure.
        game.Back();
        Assert.Empty(game.ReadPopups());
        game.ChoosePackage(1);
        game.Tap("=Fail");
        Assert.Equal(["Something went wrong"], game.ReadPopups());
        Assert.Equal(FirstCrystals, game.Crystals());
        game.AssertBothSidesAgree();

        game.ChoosePackage(4);
        game.DoubleTap("=Confirm");
        Assert.Equal(_arrival, game.ReadPopups());
        // One sale gives 120 + 800 = 920, although "=Confirm" was tapped twice.
        Assert.Equal((FirstCrystals + 800, 2), (game.Crystals(), game.Stock("product_potion_thunder")));
        Assert.Equal(["PremiumChest", "PrimeDayOfferButton", "Starterpack"], game.Offers().Order());
        game.AssertBothSidesAgree();

        game.ComeBack();
        // The new start shows one popup, which has no title, and does not repeat the thanks.
        Assert.Equal([null], game.ReadPopups());
        Assert.DoesNotContain("FirstPayment", game.Offers());
        game.ChoosePackage(1);
        game.Tap("=Confirm");
        Assert.Equal(_arrival, game.ReadPopups());
        // Package 1 carries no percentage and adds its plain 50 to the 800.
        Assert.Equal(FirstCrystals + 850, game.Crystals());
        // Two purchases were made, but the present for the first payment waits only once.
        Assert.Equal("pets_sabretooth", Assert.Single(game.Get<IUserManager>().User.PendingRewards).Param("pets_id"));
        Assert.Empty(game.Store().OpenReceipts);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_payment_that_two_replies_list_is_credited_once()
    {
        using var game = Start();
        var replies = game.Listen<ParkBackendSimulationMessage>();
        // Asks the server for the park again as soon as the payment succeeds, so that a further
        // reply lists the same payment.
        ModuleManager.GetModule<IPaymentModule>()!.OnPaymentSuccessfully += _ => game.Get<ParkSimulator>().RefreshMainParkSimulation();
        game.ChoosePackage(2);
        game.Tap("=Confirm");
        Assert.Equal(_arrival, game.ReadPopups());
        game.Save();
        Assert.Empty(game.ReadPopups());
        // Checks the setup: unless two replies really held the payment, the count of crystals
        // would prove nothing.
        Assert.Equal(2, replies.Count(reply => reply.Simulation.PendingPayments is [_]));
        Assert.Equal(FirstCrystals + 130, game.Crystals());
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_purchase_outlives_a_reload_and_a_failure_is_still_told_after_it()
    {
        using var game = Start();
        game.ChoosePackage(2);
        // The dialog is open but unanswered, so nothing has been bought and the crystals stay at
        // 120.
        game.EndSession();
        game.Reenter();
        game.ClosePopups();
        Assert.Equal(FirstCrystals, game.Crystals());

        // The receipt gets no further than the session does.
        game.ChoosePackage(2);
        // The verifier never answers, so the confirmed purchase keeps its receipt until the next
        // session takes it up.
        ModuleManager.GetModule<IPaymentModule>()!.SetReceiptVerifier(new DeafVerifier());
        game.Tap("=Confirm");
        game.EndSession();
        Assert.Single(game.Store().OpenReceipts);
        game.Reenter();
        // OfType drops null titles, so popups without a title do not disturb the comparison.
        Assert.Equal(_arrival, game.ReadPopups().OfType<string>());
        Assert.Equal(FirstCrystals + 130, game.Crystals());
        Assert.Empty(game.Store().OpenReceipts);

        game.ChoosePackage(1);
        game.Tap("=Fail");
        Assert.Equal(["Something went wrong"], game.ReadPopups());
        game.AssertBothSidesAgree();
    }

    /// <summary>Time must not pass in a park that is still being built: nobody knows yet how much it is.</summary>
    [Fact]
    public void A_purchase_left_open_is_completed_without_a_lost_day()
    {
        using var game = Start(WithStore with { IsSlow = true, Park = park => park.NoQuests().Crystals(FirstCrystals).Food(40).Energy(3) });
        game.ChoosePackage(2);
        ModuleManager.GetModule<IPaymentModule>()!.SetReceiptVerifier(new DeafVerifier());
        game.Tap("=Confirm");
        game.Wait(2);
        Assert.Single(game.Store().OpenReceipts);
        // Taken before the absence, as the measure for the check below.
        var energy = game.Get<IEnergyProvider>().EnergyInfo.Energy;
        game.ComeBack(TimeSpan.FromMinutes(1));
        Assert.Equal(_arrival, game.ReadPopups().OfType<string>());
        Assert.Equal(FirstCrystals + 130, game.Crystals());
        // One minute away may add 2 energy at most. Time counted wrongly while the park is being
        // built would push the value out of this range.
        Assert.InRange(game.Get<IEnergyProvider>().EnergyInfo.Energy, energy, energy + 2);
        game.AssertBothSidesAgree();
    }

    [Theory]
    [InlineData(Trouble.Swallowed)]
    [InlineData(Trouble.Silent)]
    public void A_game_that_is_killed_while_the_receipt_is_under_way_gets_its_crystals_once(Trouble trouble)
    {
        BadLine? line = null;
        // The line is created once and kept, so a later call for the endpoint gets the same one,
        // with its counts.
        using var game = Start(WithStore with { Endpoint = server => (line ??= new BadLine(server)).Endpoint });
        using var used = line!;
        game.ChoosePackage(2);
        // Saving first sends what is outstanding, so that the counts below start from a quiet
        // line.
        game.Save();
        // Silent waits for one more answer than before the purchase, while Swallowed only waits
        // until the request has been seen.
        var answered = used.Answered + (trouble == Trouble.Silent ? 1 : 0);
        used.Spoil("submitReceipt", trouble);
        game.World.System<Web>().HoldsFrames = false;
        game.Tap("=Confirm");
        // This waits by the real clock, not by game time, for at most a minute. The kill must not
        // come before the receipt has been sent.
        Assert.True(SpinWait.SpinUntil(() => used.Answered >= answered && used.Requests.Any(request => request.Contains("submitReceipt")), TimeSpan.FromMinutes(1)));
        Assert.Single(game.Store().OpenReceipts);
        game.Kill();

        game.ComeBack();
        game.ReadPopups();
        // Whether or not the server had answered before the kill, the sum is 120 + 130 = 250.
        Assert.Equal(FirstCrystals + 130, game.Crystals());
        Assert.Empty(game.Store().OpenReceipts);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_server_that_takes_no_practice_receipts_leaves_the_purchase_open()
    {
        using var game = Start(WithStore with { Server = server => server with { TakesPracticeReceipts = false } });
        game.ChoosePackage(5);
        game.Tap("=Confirm");
        Assert.Equal(["Something went wrong"], game.ReadPopups());
        // Two more minutes must neither bring the crystals nor drop the receipt.
        game.Skip(TimeSpan.FromMinutes(2));
        Assert.Equal(FirstCrystals, game.Crystals());
        Assert.Single(game.Store().OpenReceipts);
        // ChoosePackage itself asserts that the store's dialog appears, so this checks that the
        // open receipt does not block another try.
        game.ChoosePackage(5);
    }

    [Fact]
    public void The_starter_pack_is_sold_once_and_the_present_leads_to_the_bank()
    {
        using var game = Start();
        // The first two buttons are the chest and the bargain, which are skipped.
        Assert.Equal(["Starterpack", "FirstPayment"], game.Offers()[2..]);
        game.Tap("FirstPaymentItemButton");
        var present = game.UntilShown<FirstPaymentItemNotification>();
        Assert.Equal(("Baby sabretooth", 3), (present.BannerText.Text, present.SpawnedRewards.Count));
        game.Tap("PopupButton");
        game.UntilShown<BankWindow>();
        game.Wait(1);
        game.Back();

        game.Tap("StarterpackButton");
        var pack = game.UntilShown<StarterpackNotification>();
        // The dots match any character, so the sign between the digits is left open.
        Assert.Matches("^Worth 9.99€$", pack.SpeechBubbleText.Text);
        Assert.Equal(["x2", "x1", "", "x130"], pack.SpawnedRewards.Select(tile => tile.AmountLabel!.Text));
        game.DoubleTap("buy");
        game.Tap("=Confirm");
        Assert.Equal(_arrival, game.ReadPopups());
        // The pack's purchase also counts as the first payment, so two of the four offers are
        // gone.
        Assert.Equal((FirstCrystals + 130, 1, 2), (game.Crystals(), game.Stock("product_marble_axe"), game.Offers().Length));
        game.AssertBothSidesAgree();

        // The server's record is enough, as on another device.
        game.World.System<Preferences>().Delete(Payment.PaymentManager.HasStarterpackKey);
        game.ComeBack();
        Assert.Equal(2, game.Offers().Length);
        game.Device = "of a friend";
        game.ComeBack();
        Assert.Contains("Starterpack", game.Offers());
    }

    [Fact]
    public void A_starter_pack_that_was_given_is_offered_no_more()
    {
        using var game = Start();
        game.Tap("StarterpackButton");
        // The rewards are taken from the open popup, so they must be read before it is closed.
        var rewards = ((StarterpackNotificationData)game.UntilPopup()!).PaymentItem.Rewards!;
        game.Back();
        // Grants the rewards without any purchase; this alone has to end the offer, also after a
        // return.
        new GrantStarterPackRewardsCommand(rewards).Execute();
        Assert.DoesNotContain("Starterpack", game.Offers());
        game.AssertBothSidesAgree();
        game.ComeBack();
        Assert.DoesNotContain("Starterpack", game.Offers());
    }

    [Fact]
    public void A_store_that_is_slow_to_come_up_is_tried_a_few_times_and_may_lack_products()
    {
        // The store is swapped before Enter, so the game's first attempt already meets the sleepy
        // one.
        using var game = new PlayedGame(WithStore);
        var store = new SleepyStore(game.Store());
        game.Store().Prices.Remove("sled");
        game.Store().Prices.Remove("game.tuppets.starter_pack");
        game.World.System<Purchasing>().Store = store;
        game.Enter();
        game.ClosePopups();
        game.Wait(15);
        // While nobody asks for the bank, the one vain attempt is not repeated and not reported.
        Assert.Equal((1, false), (store.Attempts, game.HasPopup));

        game.DoubleTap("crystals/more");
        game.Wait(60);
        Assert.Equal(["No store"], game.ReadPopups());
        // The tap adds three attempts to the first. The double tap starts no second round and
        // brings no second message.
        Assert.Equal(4, store.Attempts);

        game.Tap("crystals/more");
        game.Wait(5);
        // Only an attempt made from now on succeeds, so the window shows that the game was still
        // trying.
        store.IsAwake = true;
        game.UntilShown<BankWindow>();
        game.Wait(1);
        // One of the five packages has no price in the store, so its card is left out.
        Assert.Equal(4, game.Controls("PackageCard").Length);
        game.Back();
        game.Tap("StarterpackButton");
        Assert.Contains("does not have it", game.UntilPopup()!.Content);
    }

    /// <summary>
    /// Never calls onAnswer, which leaves a purchase confirmed but its receipt open.
    /// </summary>
    private sealed class DeafVerifier : IReceiptVerifier
    {
        public void Verify(StoreProduct product, Action<bool> onAnswer)
        {
        }
    }

    /// <summary>
    /// Passes everything on to the wrapped store, except that Initialize does nothing but count
    /// until IsAwake is set.
    /// </summary>
    private sealed class SleepyStore(IStore store) : IStore
    {
        public int Attempts { get; private set; }

        public bool IsAwake { get; set; }

        public bool IsAvailable => true;

        public void Initialize(IStoreListener listener, IReadOnlyList<(string Id, StoreProductType Type)> products)
        {
            // Counted before the check, so vain attempts count too. While asleep the listener
            // hears neither success nor failure, and the caller has to give up by itself.
            Attempts++;
            if (IsAwake)
                store.Initialize(listener, products);
        }

        public StoreProduct? Find(string id) => store.Find(id);

        public void Purchase(StoreProduct product) => store.Purchase(product);

        public void Confirm(StoreProduct product) => store.Confirm(product);

        public void Restore(Action<bool> onStarted) => store.Restore(onStarted);
    }
}
