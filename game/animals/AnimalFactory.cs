/*
 * Builds the entity of an animal from its record: first its data provider, then the job modules
 * for life in the wild or in a pen, as the record's InEnclosure says. A penned animal also looks
 * up its pen and registers with it, and the placement in ModifyEntity reads that link, so it
 * relies on AddModules having run before. Wild animals are placed by the path network instead.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>Builds animals with the jobs that they offer, and gives them room.</summary>
public class AnimalFactory(
    IInstanceManager instanceManager, IMessageBus messageBus, IBatchManager batchManager, ISoundManager soundManager)
    : GenericFactory<VOAnimalTemplate, VOAnimal>(messageBus, "animal", batchManager, soundManager)
{
    /// <summary>
    /// In cells to each side of the stored one, so Scatter picks from a square of at most 5 by 5.
    /// </summary>
    private const int MaxStray = 2;

    protected override void AddModules(GameEntity entity, VOAnimalTemplate template, VOAnimal record, GameObjectDefinition definition)
    {
        base.AddModules(entity, template, record, definition);
        var animal = new AnimalDataProvider(entity, template, record, MessageBus);
        entity.AddModule(animal);
        if (record.InEnclosure)
            AddJobsOfPen(entity, animal);
        else
            AddJobsOfWild(entity, animal);
        entity.AddModule(new PinModule(MessageBus, instanceManager));
        entity.AddModule(new GameEntityWobbleModule(EntityEffectValues.ANIMAL_WOBBLE_MAGNITUDE, EntityEffectValues.ANIMAL_WOBBLE_DURATION));
    }

    /// <summary>Those of one enclosure are all stored at the same cell, which stays when the enclosure is moved.</summary>
    protected override void ModifyEntity(GameEntity entity, VOAnimal record)
    {
        // An animal marked as penned whose pen wasn't found keeps its stored cell, since wild
        // ground would be wrong for it.
        if (record.Enclosure is { } pen)
            pen.Scatter(entity, entity.Spatial.Cell, MaxStray);
        else if (!record.InEnclosure)
            entity.FindRoom(instanceManager.Current.PathNetwork);
        // A dead one must show its carcass or vanish at once, not at the next simulation update.
        if (!record.Alive)
            entity.GetModule<AnimalDataProvider>()!.CheckState();
    }

    private void AddJobsOfWild(GameEntity entity, AnimalDataProvider animal)
    {
        if (animal.HuntInfo != null)
            AddJob(entity, new HuntingTarget(animal, MessageBus), "default");
        if (animal.Template.LootInfo is { } lootInfo)
            entity.AddModule(new LootIngameInfoModule(AddJob(entity, new LootProvider(animal, lootInfo), "groundCutting_idles"), MessageBus));
        if (animal.Template.TameInfo is { } tameInfo)
            entity.AddModule(new TameIngameInfoModule(AddJob(entity, new TameModule(animal, tameInfo, MessageBus), "animals_Feeding"), MessageBus));
    }

    private void AddJobsOfPen(GameEntity entity, AnimalDataProvider animal)
    {
        if (animal.Template.CollectInfo is { } info)
            entity.AddModule(new CollectIngameInfoModule(AddJob(entity, new AnimalCollectModule(animal, info, MessageBus), "animals_Shaving"), MessageBus));
        // The pen is found by the animal's id in the pens' records, so the record has to be in
        // that list before the entity is built. Without a match Enclosure stays null and nothing
        // is registered.
        animal.Data.Enclosure = instanceManager.Current.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.ENCLOSURES)
            .FirstOrDefault(pen => pen.GetModule<EnclosureDataProvider>()!.Data.Animals.Exists(one => one.id.Equals(animal.Data.id)))?.GetModule<EnclosureContainerModule>();
        animal.Data.Enclosure?.RegisterContainedEntity(entity);
    }

    /// <summary>
    /// Adds the job and the module that assigns workers to it, which takes the job in two roles.
    /// Returns the job so that the caller can hand it on to an info module.
    /// </summary>
    private T AddJob<T>(GameEntity entity, T job, string activity)
        where T : WorkingPlaceModule
    {
        entity.AddModule(job);
        entity.AddModule(new WorkingPlaceAssignmentModule(job, job, instanceManager.Current.PathNetwork, activity, MessageBus, ServiceLocator.Get<IFoodManager>()));
        return job;
    }
}
