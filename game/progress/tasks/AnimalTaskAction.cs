using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Progress;

/// <summary>Shows an animal of a kind that is still free, and that nobody is after yet. As long as its land is closed, that comes first.</summary>
public class AnimalTaskAction(IMessageBus bus, string animalId, string? landId = null) : ITaskAction
{
    public virtual void Do()
    {
        if (ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.ANIMALS).FirstOrDefault(IsFree) is { } animal)
            ViewLead.PointOut(animal, this, bus);
        else if (landId != null && !ServiceLocator.Get<IExtensionManager>().HasUserExtension(landId))
            new ExtensionsTaskAction(bus, landId, false).Do();
    }

    private bool IsFree(GameEntity entity) =>
        entity.GetModule<AnimalDataProvider>() is { Data: { Alive: true, InEnclosure: false } } animal && animal.Template.id == animalId
        && !entity.GetModules<IWorkingPlace>().Any(place => place.IsWorkerWalking);
}
