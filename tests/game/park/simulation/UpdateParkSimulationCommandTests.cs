/*
 * Checks the command that reports an absence to the server and works out what the park gained and
 * lost meanwhile. Run sets the last update back by the wanted seconds, executes the command and
 * returns the batch sent. The tests then look at the rates in the park state, at the suppliers
 * refilled, and at the message published once the server has answered.
 */
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Park.Tests;

public sealed class UpdateParkSimulationCommandTests : IDisposable
{
    private readonly OwnPark _park = new();
    private readonly ParkState _state = new();

    public void Dispose() => _park.Dispose();

    private string Run(int absence)
    {
        // The clock difference is subtracted here as the command does, so it cancels out of the
        // absence. The extra 0.4 seconds show that fractions are cut towards zero: 49.4 becomes
        // 49, and -29.6 becomes -29.
        _state.LastSimUpdate = _park.Session.World.Time.DeviceUtc - _park.Session.ClientServerTimeDiff - TimeSpan.FromSeconds(absence + 0.4);
        new UpdateParkSimulationCommand(_state, _park).Execute();
        return _park.SendBatch();
    }

    /// <summary>
    /// Below 50 seconds nothing accrues; from 50 to 120 a flat 60 seconds count, above that the
    /// real time up to a day of 86,400. Minutes are whole and energy is half of them: 121 seconds
    /// give 2 minutes and 1 energy.
    /// </summary>
    [Theory]
    [InlineData(-30, -29, 0, 0, 0)]
    [InlineData(49, 49, 0, 0, 0)]
    [InlineData(50, 50, 0.5f, 60, 1)]
    [InlineData(120, 120, 0.5f, 60, 1)]
    [InlineData(121, 121, 1, 121, 2)]
    [InlineData(259200, 86400, 720, 86400, 1440)]
    public void The_absence_sets_the_rates(int absence, int sent, float energy, int seconds, int minutes)
    {
        // The old gains of 99 must be replaced, not added to.
        _state.ParkStateData = new ParkStateData { energy_gain = 99, employee_age_gain = 99 };
        // Minus 3661 seconds is one hour, one minute and one second behind, and subtracting it
        // puts the stored update time 3661 seconds ahead of the device.
        _park.Session.ClientServerTimeDiff = TimeSpan.FromSeconds(-3661);
        var batch = Run(absence);
        Assert.Contains($"\"absent_seconds\":{sent},\"respawns\":{{}},\"client_time\":", batch);
        Assert.Contains("\"time_diff\":\"-01:01:01\"", batch);
        Assert.Equal((energy, seconds, minutes), (_state.EnergyGain, _state.FoodSpoilage, _state.AnimalHungerDecay));
        Assert.Equal((uint)seconds, _state.EmployeeAgeGain);
        Assert.Equal(_park.Session.World.Time.DeviceUtc.AddSeconds(3661), _state.LastSimUpdate);
    }

    /// <summary>
    /// The countdown starts at 100. After 150 seconds one supplier has come back and 50 seconds of
    /// the next 300 are used, which leaves 250. After 90 seconds 10 remain. A charge time of 0
    /// refills nothing, and the countdown runs on to 100 - 1000 = -900.
    /// </summary>
    [Theory]
    [InlineData(1000, 300, 2, 300)]
    [InlineData(90, 300, 0, 10)]
    [InlineData(150, 300, 1, 250)]
    [InlineData(1000, 0, 0, -900)]
    public void Empty_suppliers_come_back(int absence, int chargeTime, int refilled, int remaining)
    {
        _park.Territory.RespawnInfos.Add(
            new VOMaterialSupplierRespawnInfo { MaterialSupplierId = "rock", ChargeTime = chargeTime, Outside = 1, RespawnLimit = 2 });
        var countdown = new VOMaterialSupplierRespawnRemaining { Remaining = 100 };
        _park.ParkData.MaterialSupplierRespawnRemainings["rock"] = countdown;
        // The hidden rock stands before the visible one, so list order cannot explain which is
        // refilled first. The rock with one quarry left and the tree must not be refilled.
        Supplier[] suppliers = [Add("rock", 1), Add("rock", 0, hidden: true), Add("rock", 0), Add("tree", 0)];
        Run(absence);
        Assert.Equal(remaining, countdown.Remaining);
        Assert.Equal(refilled, suppliers.Count(supplier => supplier.QuarriesLeft == 5));
        // What stands free comes first.
        Assert.Equal(refilled > 0, suppliers[2].QuarriesLeft == 5);
    }

    [Fact]
    public void News_are_published()
    {
        ParkSimulationResponse? news = null;
        _ = _park.Session.Bus.Subscribe<ParkBackendSimulationMessage>(message => news = message.Simulation);
        Run(60);
        // The news comes with the server's answer, not with the sending, so the batch has to be
        // answered before the message can be checked.
        _park.Answer("""{"success":true,"data":{"baby_info":{"building_instance_id":"b1","baby_skill_points":7},"gifts_info":["g"],"time_challenges":[]}}""");
        Assert.Equal(("b1", 7ul, "g"), (news!.BabyInfo!.BuildingInstanceId!.Value, news.BabyInfo.BabySkillPoints, news.GiftsInfo[0]));
    }

    private Supplier Add(string template, int quarriesLeft, bool hidden = false)
    {
        var supplier = new Supplier(template, hidden) { QuarriesLeft = quarriesLeft };
        _park.Add(entity => entity.AddModule(supplier));
        return supplier;
    }

    private sealed class Supplier(string template, bool hidden) : IMaterialSupplierDataProvider, ITemplateNameProviderModule
    {
        public string Id => "s";

        /// <summary>
        /// Rock and tree differ in this template id alone, since TemplateName is the same text for
        /// both.
        /// </summary>
        public VOMaterialSupplierTemplate Template { get; } = new() { id = template, QuarryAmount = 5 };

        public bool IsHidden => hidden;

        public int QuarriesLeft { get; set; }

        public string TemplateName => GameEntityType.TypeString;

        public GameEntityType GameEntityType => GameEntityTypeDrask.MATERIAL_SUPPLIER;
    }
}
