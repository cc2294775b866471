/*
 * Completes the record of a cave and equips its entity with modules. ModifyData fills in what a
 * new record lacks, and AddModules adds the common modules and then one for each known chamber in
 * the record. AddChamber also links stored things to their templates, which ContainerManager needs
 * to find them by plan.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Faith;

/// <summary>Builds the cave, with a module for each of its chambers.</summary>
public class ContainerFactory(IMessageBus messageBus, IBatchManager batchManager, ISoundManager soundManager, IInstanceManager instanceManager)
    : GenericFactory<VOContainerTemplate, VOContainer>(messageBus, "container", batchManager, soundManager)
{
    protected override void ModifyData(VOContainerTemplate template, VOContainer record)
    {
        // The id has to exist before the chambers are made, because VOContainerChamber.Create
        // copies it into each of them.
        record.id ??= MongoId.CreateNew();
        if (string.IsNullOrEmpty(record.container_id))
            record.container_id = template.id;
        // Only a record without chambers gets the unlocked ones of the template. A record that has
        // even one is left as it is, so chambers added to the template later don't appear in it by
        // themselves.
        if (record.Chambers.Count == 0)
            record.Chambers = [.. template.Chambers.Where(chamber => !chamber.Locked).Select(chamber => VOContainerChamber.Create(chamber, record))];
    }

    protected override void AddModules(GameEntity entity, VOContainerTemplate template, VOContainer record, GameObjectDefinition definition)
    {
        base.AddModules(entity, template, record, definition);
        entity.AddModule(new PathBlockerModule(instanceManager.Current.PathNetwork));
        entity.AddModule(new PinModule(MessageBus, instanceManager));
        entity.AddModule(new GameEntityWobbleModule(EntityEffectValues.BUILDING_WOBBLE_MAGNITUDE, EntityEffectValues.BUILDING_WOBBLE_DURATION));
        entity.AddModule(new ContainerModule(entity, template, record, MessageBus));
        // The chambers come last because ChamberModule looks to its owner for the ContainerModule,
        // to open the window, and for the PinModule, to show its pin.
        foreach (var chamber in record.Chambers)
            AddChamber(entity, chamber);
    }

    private static void AddChamber(GameEntity entity, IContainerChamber chamber)
    {
        var factories = ServiceLocator.Get<IFactoryManager>();
        // A plain VOContainerChamber, as made for an unknown type, matches no case: it stays in
        // the record but gets no module.
        switch (chamber)
        {
            case VODecoStorageChamber storage:
                // The template stays null if there is no factory or the factory doesn't know the
                // id.
                storage.Decorations.ForEach(stored => stored.Template = factories.GetFactory<DecorationFactory>()?.GetTemplate(stored.decoration_id));
                entity.AddModule(new DecoStorageChamberModule(storage));
                break;
            case VOEventStorageChamber storage:
                storage.Buildings.ForEach(stored => stored.Template = factories.GetFactory<BuildingFactory>()?.GetTemplate(stored.building_id));
                entity.AddModule(new EventStorageChamberModule(storage));
                break;
            case VOHighscoresChamber highscores:
                entity.AddModule(new HighscoresChamberModule(highscores));
                break;
            case VOPaintingsChamber paintings:
                // The templates are filled in before the module gets the chamber.
                paintings.Complete(ServiceLocator.Get<IPaintingsManager>().GetPaintingTemplates());
                entity.AddModule(new PaintingsChamberModule(paintings));
                break;
        }
    }
}
