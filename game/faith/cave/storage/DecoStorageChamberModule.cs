/*
 * Stores decorations for the chamber module it extends, counting slots by kind and not by piece.
 * It names the list, turns a placed decoration into a stored record and makes the commands that
 * collect or remove one.
 */
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Progress;

namespace Tuppets.Faith;

/// <summary>Keeps decorations. All of one kind share a slot.</summary>
public class DecoStorageChamberModule(VODecoStorageChamber chamber)
    : AbstractStorageChamberModule<VODecoStorageChamber, DecoStorageChamberWindow, VOChamberDeco, DecorationDataProvider>(chamber)
{
    protected override List<VOChamberDeco> Stored => Chamber.Decorations;

    /// <summary>
    /// With 2 slots that hold five lamps and one bench, another lamp still fits, but a third kind
    /// does not.
    /// </summary>
    public override bool HasSlotAvailable(string objectId) => Stored.Exists(stored => stored.decoration_id == objectId) || Stored.DistinctBy(stored => stored.decoration_id).Count() < Chamber.MaxSlots;

    protected override VOChamberDeco CreateStored(DecorationDataProvider dataProvider)
    {
        // The id stays that of the park object, so the commands can go on naming it.
        var stored = new VOChamberDeco { Id = dataProvider.Data.id, decoration_id = dataProvider.Data.decoration_id, Template = dataProvider.Template };
        stored.TakeOver(dataProvider.Data);
        return stored;
    }

    protected override AbstractCommand CreateCollectCommand(VOChamberDeco stored, ChamberObjectViewModel view) => new CollectDecoChamberCommand(this, stored, view);

    protected override AbstractCommand CreateRemoveCommand(VOChamberDeco stored) => new RemoveChamberDecoCommand(stored, this);
}
