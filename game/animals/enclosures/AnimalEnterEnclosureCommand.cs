/*
 * Supplies the record changes for AnimalMoveCommand when an animal joins a pen, and counts the
 * entry in the statistics under its template id.
 */
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Animals;

public class AnimalEnterEnclosureCommand(AnimalDataProvider animal, EnclosureDataProvider enclosure) : AnimalMoveCommand(animal, enclosure)
{
    public override string CommandName => "animalEnterEnclosure";

    protected override Cell Move()
    {
        var record = Animal.Data;
        (record.InEnclosure, record.HungerValue, record.HungerDecay) = (true, 0, Animal.Template.FeedInfo?.HungerDecay ?? 0);
        // Has to happen before the entity is rebuilt, because AnimalFactory finds the pen by
        // searching this list.
        Enclosure.Data.Animals.Add(record);
        return Enclosure.Owner.Spatial.CenterCell;
    }

    protected override void OnCommandAdded() => ServiceLocator.Get<IStatistics>().IncrementStat(Animal.Data.TemplateId + StatisticTypes.TYPE_ENTER_ENCLOSURE, 1);
}
