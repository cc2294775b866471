using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Progress;

/// <summary>Shows an animal of a kind that is still free, and that nobody is after yet. The first of a kind comes with new land.</summary>
public class AnimalTaskAction(IMessageBus bus, string animalId) : ITaskAction
{
    public virtual void Do()
    {
        var animals = ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.ANIMALS)
            .Where(entity => entity.GetModule<AnimalDataProvider>()?.Template.id == animalId).ToList();
        if (animals.Find(IsFree) is { } animal)
            bus.Publish(new FocusMessage(animal.Spatial.CenterCell, this, true));
        else if (animals.Count == 0)
            new NextLandTaskAction(bus).Do();
    }

    private static bool IsFree(GameEntity entity) =>
        entity.GetModule<AnimalDataProvider>() is { Data: { Alive: true, InEnclosure: false } } && !entity.GetModules<IWorkingPlace>().Any(place => place.IsWorkerWalking);
}
