using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>Takes an animal into a pen or out of it. It offers other jobs then, so its entity is built anew.</summary>
public abstract class AnimalMoveCommand(AnimalDataProvider animal, EnclosureDataProvider enclosure) : AbstractCommand
{
    protected AnimalDataProvider Animal => animal;

    protected EnclosureDataProvider Enclosure => enclosure;

    protected sealed override void ExecuteCommand()
    {
        var old = animal.Owner;
        foreach (var job in old.GetModules<WorkingPlaceAssignmentModule>().ToArray())
        {
            foreach (var worker in job.CurrentAssignedEmployees)
                new UnassignEmployeeCommand(job, worker).Execute();
        }
        old.Puff();
        animal.Data.EndJob();
        animal.Data.Tamed = false;
        var cell = Move();
        (animal.Data.cell_x, animal.Data.cell_y) = (cell.X, cell.Y);
        old.EntityManager.RemoveEntity(old);
        ServiceLocator.Get<IFactoryManager>().CreateEntityAndAdd(animal.Data)?.Puff();
    }

    /// <summary>Changes the records of animal and pen.</summary>
    /// <returns>Where the animal is from now on.</returns>
    protected abstract Cell Move();

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", animal.Id);
        data.Add("enclosure_instance_id", enclosure.Id);
        data.Add("cell_x", animal.Data.cell_x);
        data.Add("cell_y", animal.Data.cell_y);
    }
}
