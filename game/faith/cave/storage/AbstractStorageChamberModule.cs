/*
 * Does the shared work of the storage chambers: finding stored objects, collecting their rewards,
 * adding and removing them. Subclasses supply the list through Stored and make the records and
 * commands. Lookups go through Find and FindReady, which take the first match in list order. Add
 * changes the list only and leaves the message to the command that calls it, while Remove sees to
 * list, command and message itself.
 */
using Tuppets.App;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Faith;

public abstract class AbstractStorageChamberModule<TChamber, TWindow, TStored, TDataProvider>(TChamber chamber)
    : ChamberModule<TChamber, TWindow>(chamber), IStorageChamberModule, ICaveStore, ISimulationListener
    where TChamber : IStorageChamber
    where TWindow : BaseWindow<ChamberWindowAction>
    where TStored : class, IStoredObject
{
    private readonly PinConfig _pin = CreatePin("pin_cave_deco_" + chamber.Id);

    public override bool ActionRequired => Stored.Exists(stored => stored.Reward.IsCharged());

    protected abstract List<TStored> Stored { get; }

    public void AdvanceSimulation(ParkState state)
    {
    }

    public void UpdateSimulation() => UpdatePin(_pin);

    public abstract bool HasSlotAvailable(string objectId);

    public bool Collectable(string objectId, MongoId? instanceId = null) => FindReady(objectId, instanceId) != null;

    public int Count(string planId) => Stored.Count(stored => stored.PlanId == planId);

    /// <summary>
    /// Hands a new charging state to the object with this id; an id that is not in the list is
    /// ignored.
    /// </summary>
    public void SetNextRewards(MongoId id, IChargingReward reward) => Stored.Find(stored => stored.Id.Equals(id))?.Reward.TakeOver(reward);

    public void Collect(ChamberObjectViewModel decoVM)
    {
        // Looks the object up afresh, so a slot with several decorations yields one that is
        // charged and not simply the first of its kind.
        if (decoVM.Data is { } shown && FindReady(shown.ObjectId, shown.InstanceId) is { } ready && ready.Reward.CheckWarehouseSpace())
            CreateCollectCommand(ready, decoVM).Execute();
    }

    public void Add(TDataProvider dataProvider)
    {
        Stored.Add(CreateStored(dataProvider));
        // Puts a mark on the chamber's door in ContainerWindow.
        NewContent = true;
    }

    public void Remove(string objectId, MongoId? instanceId = null)
    {
        if (Find(objectId, instanceId).FirstOrDefault() is not { } stored)
            return;

        _bus.Publish<ShowPopupMessage>(new ShowTextMessageYesNo(this, Loca.Get("remove_decoration_popup_content"), Loca.Get("remove_decoration_popup_title"), NotificationIcons.TRASH, _ =>
        {
            // The answer comes later, so the object may be gone by now; then neither command nor
            // message goes out.
            if (!Stored.Remove(stored))
                return;

            CreateRemoveCommand(stored).Execute();
            _bus.Publish(new ChamberObjectMovedMessage(this));
        }));
    }

    protected abstract TStored CreateStored(TDataProvider dataProvider);

    protected abstract AbstractCommand CreateCollectCommand(TStored stored, ChamberObjectViewModel view);

    protected abstract AbstractCommand CreateRemoveCommand(TStored stored);

    /// <summary>
    /// Without an instance id all objects of the kind match; with one, both ids have to.
    /// </summary>
    private IEnumerable<TStored> Find(string objectId, MongoId? instanceId) => Stored.Where(stored => stored.ObjectId == objectId && (instanceId?.Equals(stored.Id) ?? true));

    private TStored? FindReady(string objectId, MongoId? instanceId) => Find(objectId, instanceId).FirstOrDefault(stored => stored.Reward.IsCharged());
}
