using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Faith;

/// <summary>Keeps decorations. All of one kind share a slot.</summary>
public class DecoStorageChamberModule(VODecoStorageChamber chamber)
    : AbstractStorageChamberModule<VODecoStorageChamber, DecoStorageChamberWindow, VOChamberDeco, DecorationDataProvider>(chamber), IDecorationStore
{
    protected override List<VOChamberDeco> Stored => Chamber.Decorations;

    public override bool HasSlotAvailable(string objectId) => Count(objectId) > 0 || Stored.DistinctBy(stored => stored.decoration_id).Count() < Chamber.MaxSlots;

    public int Count(string templateId) => Stored.Count(stored => stored.decoration_id == templateId);

    public void SetNextRewards(MongoId decorationId, IChargingReward reward) => Stored.Find(stored => stored.Id.Equals(decorationId))?.TakeOver(reward);

    protected override VOChamberDeco CreateStored(DecorationDataProvider dataProvider)
    {
        var stored = new VOChamberDeco { Id = dataProvider.Data.id, decoration_id = dataProvider.Data.decoration_id, Template = dataProvider.Template };
        stored.TakeOver(dataProvider.Data);
        return stored;
    }

    protected override AbstractCommand CreateCollectCommand(VOChamberDeco stored, ChamberObjectViewModel view) => new CollectDecoChamberCommand(this, stored, view);

    protected override AbstractCommand CreateRemoveCommand(VOChamberDeco stored) => new RemoveChamberDecoCommand(stored, this);
}
