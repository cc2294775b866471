/*
 * Tests the commands that a park object's data provider sends when it is created, moved or
 * removed. The constructor puts one hut into a park and listens for statistics and built messages,
 * which land in a shared list in their order. Each test changes the entity or calls the provider,
 * then looks for the exact JSON in the batch that the park sends.
 */
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Villagers;

namespace Tuppets.Park.Tests;

public sealed class ParkObjectCommandTests : IDisposable
{
    private readonly OwnPark _park = new();
    private readonly List<string> _events = [];
    private readonly VOBuilding _record = new() { id = "b1", Scale = 2 };
    private readonly ParkObjectDataProvider _provider;

    public ParkObjectCommandTests()
    {
        _park.Session.Services.RegisterInstance<IStatistics>(null, new Statistics(_park.Session.Bus));
        _ = _park.Session.Bus.Subscribe<StatisticChangedMessage>(m => _events.Add($"{m.Stat} {m.NewValue}"));
        // The field is still unset when this lambda is made. It is read only when a message
        // arrives, and by then the constructor has filled it.
        _ = _park.Session.Bus.Subscribe<GameEntityBuiltMessage>(m => _events.Add(m.GameEntity == _provider!.Owner ? "built" : "?"));
        // A readonly field cannot be assigned inside a lambda, so the provider made in the
        // callback passes through this local variable.
        ParkObjectDataProvider? provider = null;
        _park.Add(entity => entity.AddModule(provider = new Hut(entity, _record)), 3, 4);
        _provider = provider!;
    }

    public void Dispose() => _park.Dispose();

    [Fact]
    public void Creating_names_the_new_object_and_counts_it()
    {
        // The changes are made on the entity, not on the record. The command takes cell, rotation
        // and flip from there, and the flip is also written back to the record.
        _provider.Owner.Spatial.Flip();
        _provider.Owner.Spatial.Rotation = 90;
        _provider.CommitEntityCreation();
        // The record came with "b1". Committing the creation gives it a fresh id of 24 hex digits,
        // and the same id goes out as forced_id.
        Assert.Matches("^[0-9a-f]{24}$", _record.id.Value);
        Assert.Equal(["hut_built 1", "built"], _events);
        Assert.Contains(
            $$"""{"command_name":"createHut","prototype_id":"hut","cell_x":3,"cell_y":4,"rotation":90.0,"scale":2.0"""
                + $$""","forced_id":"{{_record.id.Value}}","construction_id":null,"work_times":null,"flipped":true}""",
            _park.SendBatch());
        Assert.True(_record.flipped);
    }

    [Fact]
    public void Creating_keeps_an_id_that_was_given()
    {
        // Executing the command directly skips the naming done by CommitEntityCreation: "mine" is
        // sent, while the record keeps "b1".
        new CreateEntityCommand("createHut", _provider, null)
        {
            NewId = "mine",
            ConstructionId = "site",
            WorkTimes = [new EmployeeWorkTime { EmployeeId = "bo", WorkTime = 1.5f }],
        }.Execute();
        Assert.Equal("b1", _record.id);
        Assert.Contains("""
            "forced_id":"mine","construction_id":"site","work_times":[{"employee_id":"bo","work_time":1.5}],"flipped":false}
            """.Trim(), _park.SendBatch());
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Moving_sends_the_new_place(bool paid, int sent)
    {
        // The record is left alone here, so the sent 8 and 9 can only come from the entity's new
        // place. The paid flag travels as the number 1 or 0.
        _provider.Owner.Spatial.MoveTo(Cell.GetCell(8, 9, 0));
        _provider.CommitUpdate(paid);
        Assert.Contains(
            $$"""{"command_name":"updateHut","cell_x":8,"cell_y":9,"rotation":0.0,"scale":2.0,"instance_id":"b1","flipped":false,"work_times":null,"premium_move":{{sent}}}""",
            _park.SendBatch());
    }

    [Fact]
    public void Removing_takes_it_out_of_the_park()
    {
        _provider.CommitEntityRemoval();
        Assert.Empty(_park.Own.EntityManager.GetEntities());
        Assert.Contains("""{"command_name":"removeHut","instance_id":"b1"}""", _park.SendBatch());
    }

    /// <summary>
    /// Gives the provider the three command names it needs. Its template id "hut" is sent as
    /// prototype_id and also forms the statistic "hut_built".
    /// </summary>
    private sealed class Hut : ParkObjectDataProvider<VOBuildingTemplate, VOBuilding>
    {
        public Hut(GameEntity owner, VOBuilding record)
            : base(owner, new VOBuildingTemplate { id = "hut" }, record, GameEntityTypeDrask.BUILDINGS)
        {
            CreateAction = "createHut";
            UpdateAction = "updateHut";
            RemovalAction = "removeHut";
        }
    }
}
