using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Animals;

public class SetAnimalFreeCommand(AnimalDataProvider animal) : AnimalMoveCommand(animal, animal.Data.Enclosure!.Owner.GetModule<EnclosureDataProvider>()!)
{
    public override string CommandName => "setAnimalFree";

    protected override Cell Move()
    {
        var (record, entity) = (Animal.Data, Animal.Owner);
        record.Enclosure!.RemoveContainedEntity(entity);
        (record.InEnclosure, record.Enclosure) = (false, null);
        Enclosure.Data.Animals.Remove(record);
        entity.FindRoom(ServiceLocator.Get<IInstanceManager>().Current.PathNetwork);
        return entity.Spatial.CenterCell;
    }
}
