using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Park;

/// <summary>Tells the server of a new object in the park.</summary>
public class CreateEntityCommand(string name, ParkObjectDataProvider dataProvider, string? sound) : AbstractCommand
{
    private readonly ISoundManager _soundManager = ServiceLocator.Get<ISoundManager>();

    public override string CommandName => name;

    /// <summary>Set by those who need to know the new object's id beforehand; they write it into the record, too.</summary>
    public MongoId? NewId { get; set; }

    /// <summary>The construction site that becomes this object, or the plan that a gift stands for.</summary>
    public MongoId? ConstructionId { get; set; }

    /// <summary>Of the villagers who built it.</summary>
    public IEnumerable<EmployeeWorkTime>? WorkTimes { get; set; }

    protected ParkObjectDataProvider DataProvider => dataProvider;

    protected override void ExecuteCommand()
    {
        if (sound != null)
            _soundManager.PlaySound(sound);
        if (NewId is null)
        {
            NewId = MongoId.CreateNew();
            dataProvider.Data.id = NewId;
        }
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        var record = dataProvider.Data;
        data.Add("prototype_id", dataProvider.Template.id);
        data.Add("cell_x", record.cell_x);
        data.Add("cell_y", record.cell_y);
        data.Add("rotation", record.Rotation);
        data.Add("scale", record.Scale);
        data.Add("forced_id", NewId);
        data.Add("construction_id", ConstructionId);
        data.Add("work_times", WorkTimes);
        data.Add("flipped", record.flipped);
    }

    protected override void OnCommandAdded()
    {
        ServiceLocator.Get<IStatistics>().IncrementStat(dataProvider.Template.id + "_built", 1);
        MessageBus.Publish(new GameEntityBuiltMessage(this, dataProvider.Owner));
    }
}
