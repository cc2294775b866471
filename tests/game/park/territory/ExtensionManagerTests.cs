/*
 * Checks how ExtensionManager decides which cells are the player's, what grows again there and how
 * new ground is paid for. The constructor loads the rectangles, lets the manager ask for the
 * prices and answers that request; only then is it initialized. Own sets the unlocked extensions
 * and must run before a test asks about open ground. The purchase tests pass a small Shrine as the
 * building to open and read the outcome from the stock, the popups and the transport.
 */
using Tuppets.Core;
using Tuppets.Core.Tests;
using Tuppets.Items.Tests;
using Tuppets.Progress;
using Tuppets.Tests;
using Tuppets.Ui;

namespace Tuppets.Park.Tests;

public sealed class ExtensionManagerTests : IDisposable
{
    private readonly Stock _stock = new();
    private readonly ExtensionManager _territory;

    public ExtensionManagerTests()
    {
        _territory = new ExtensionManager(Park.Session.Bus, new ExtensionService(Park.Session.Gateway), _stock.Products, Fake.Silent<ITaskFactory>());
        // Level01 (x 100 to 109) and Level02 (x 108 to 117) overlap in two columns, which the
        // tests of position need. Level03 runs from x 500 to 519 and so leaves the map, whose last
        // column is 511.
        _territory.Load(new XmlGraphSerializerFactory().CreateSerializer("extensions", """
            <extensions>
              <extension id="Level01"><rect x="100" y="100" width="10" height="12"/></extension>
              <extension id="Level02"><rect x="108" y="100" width="10" height="10"/></extension>
              <extension id="Level03"><rect x="500" y="500" width="20" height="1"/></extension>
            </extensions>
            """));
        _territory.Initialize();
        // The rectangles alone are not enough; the manager is ready only after the answer with the
        // prices.
        Assert.False(_territory.IsInitialized);
        // The rows come in another order than the definitions, so they have to be matched by id.
        Park.Session.Answer("""
            {"result":[{"_id":"Level03","evo_level":4,"cost":[{"product_id":"product_currency_premium","quantity":20},{"product_id":"wood","quantity":9}]},
            {"_id":"Level01","evo_level":1,"respawn_infos":[{"material_supplier_id":"rock","charge_time":60}]},
            {"_id":"Level02","evo_level":1,"respawn_infos":[{"material_supplier_id":"tree","charge_time":90}],"cost":[{"product_id":"wood","quantity":3}]}]}
            """);
        Assert.True(_territory.IsInitialized);
    }

    private OwnPark Park => _stock.Park;

    public void Dispose() => _stock.Dispose();

    [Fact]
    public void Ground_belongs_to_the_player_cell_by_cell()
    {
        Assert.False(_territory.IsPositionUnlocked(100, 100));
        Assert.Null(_territory.GetAccessibleBounds(100, 100));
        Own("Level01");
        // Probes the first and the last cell of Level01, then the first cell past it in x and in
        // y.
        Assert.Equal(
            [true, true, false, false],
            [_territory.IsPositionUnlocked(100, 100), _territory.IsPositionUnlocked(109, 111), _territory.IsPositionUnlocked(110, 100), _territory.IsPositionUnlocked(100, 112)]);
        var bounds = _territory.GetAccessibleBounds(105, 105)!;
        // Width and height are last cell minus first: 109 - 100 = 9 and 111 - 100 = 11, one less
        // than the number of cells.
        Assert.Equal((100, 100, 9, 11), (bounds.X, bounds.Y, bounds.Width, bounds.Height));
        // Another cell of the same area gives the very same object, not an equal copy.
        Assert.Same(bounds, _territory.GetAccessibleBounds(100, 100));
        Assert.Null(_territory.GetAccessibleBounds(50, 105));
        // A cell outside the map is an error, unlike one that is merely locked.
        Assert.Throws<ArgumentOutOfRangeException>(() => _territory.IsPositionUnlocked(512, 0));

        // The cell lies in Level02 alone, which is still locked, so the answer is Level01, the
        // ground the player does own.
        Assert.Equal("Level01", _territory.GetDefContainingPosition(115, 101).Id);
        Own("Level02", "Level01");
        // (109, 101) lies in both rectangles and goes to Level01, although Level02 stands first in
        // the list.
        Assert.Equal(("Level01", "Level02"), (_territory.GetDefContainingPosition(109, 101).Id, _territory.GetDefContainingPosition(115, 101).Id));
    }

    [Fact]
    public void Ground_that_nobody_knows_costs_only_itself()
    {
        using var log = new RecordedLog();
        // Level77 has no definition and Level03 leaves the map, which makes the two errors.
        // Level01 comes last to show that the loop goes on after them.
        Own("Level77", "Level03", "Level01");
        Assert.True(_territory.IsPositionUnlocked(100, 100));
        Assert.Equal(2, log.Entries.Count(entry => entry.Level == LogLevel.Error));
    }

    [Fact]
    public void The_latest_ground_rules_what_grows_again()
    {
        Assert.Empty(_territory.GetMaterialSupplierRespawnInfos());
        Own("Level01", "Level02");
        // Both extensions name a supplier, but only the one of Level02, last in the unlocked list,
        // is returned.
        Assert.Equal("tree", _territory.GetMaterialSupplierRespawnInfosForUser().Single().MaterialSupplierId);
        Assert.Equal(["Level01", "Level02"], _territory.GetUserExtensions().Select(extension => extension.id.Value));
        // The message starts the waiting time, here the charge_time of 90 from Level02.
        Park.Session.Bus.Publish(new ParkExtendedMessage(this, Park.ParkData, "Level02"));
        Assert.Equal(90, Park.ParkData.MaterialSupplierRespawnRemainings["tree"].Remaining);
    }

    [Fact]
    public void Ground_with_everything_in_stock_is_bought_at_once_and_once()
    {
        Own("Level01");
        _stock["wood"] = 9;
        var shrine = new Shrine(_territory.GetExtension("Level02")!);
        _territory.ExtendPark(shrine);
        // The second call comes while the first is unanswered and must do nothing: wood goes from
        // 9 to 6 once, not to 3, and the shrine opens once.
        _territory.ExtendPark(shrine);
        Assert.Empty(_stock.Popups);
        Assert.Equal((6, 1), (_stock["wood"], shrine.Opened));
        // Time passes for the new trees while the answer is under way, as it does on the server.
        Assert.Equal(90, Park.ParkData.MaterialSupplierRespawnRemainings["tree"].Remaining);
        Assert.Contains("""{"command_name":"extendPark","extension_id":"Level02","used_products":[{"id":"wood","amount":3}]}""", Park.Session.Transport.Sent.Single().postData);
        // The answer ends the request under way, and its buildings are kept with the park's
        // extension.
        Park.Answer("""{"success":true,"data":{"extension_id":"Level02","buildings":[{"_id":"b1","building_id":"hut"}],"material_suppliers":[]}}""");
        Assert.Equal(("Level02", "b1"), (Park.Extensions.Single().ExtensionId, Park.Extensions.Single().buildings.Single().id.Value));
        // A refusal would let the player try again.
        _territory.ExtendPark(shrine);
        Assert.Equal(2, shrine.Opened);
    }

    [Fact]
    public void The_player_is_asked_for_crystals()
    {
        Own("Level01");
        _stock["wood"] = 3;
        // Level03 costs 20 crystals and nine wood, of which three are in stock.
        _territory.ExtendPark(new Shrine(_territory.GetExtension("Level03")!));
        var question = Assert.IsType<MultiplePremiumNotificationData>(_stock.Popups.Single().Data);
        // Six pieces of wood at 1.2 each.
        Assert.Equal((20u, 8u), (question.FirstPrice!.Amount, question.SecondPrice!.Amount));

        // Agreeing leads to a second popup with the sum, 20 + 8 = 28, and no command has been sent
        // by then.
        _stock.Popups.Single().Buttons.Single().OnClickHandler();
        Assert.Equal(28u, ((StandardNotificationData)_stock.Popups[1].Data).Prices!.Single().Amount);
        Assert.Empty(Park.Session.Transport.Sent);
    }

    /// <summary>
    /// The order of the names matters, as the last one decides what grows again.
    /// </summary>
    private void Own(params string[] extensions)
    {
        Park.ParkData.UnlockedExtensions = [.. extensions];
        _territory.SetPark(Park.ParkData);
    }

    /// <summary>
    /// A gate without entity or renderer; it counts how often the manager lets it open.
    /// </summary>
    private sealed class Shrine(IParkExtension extension) : IExtensionBuilding
    {
        public int Opened { get; private set; }

        public IParkExtension Extension => extension;

        public void PlayExtensionAnimation() => Opened++;
    }
}
