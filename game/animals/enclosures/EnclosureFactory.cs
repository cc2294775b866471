/*
 * Assembles the entity of a pen: placement, paths through the fence, its data and the container
 * for its animals. The path and container modules both work from the definition's ValidCells, so
 * animals are kept on the ground that the fence encloses.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Animals;

public class EnclosureFactory(
    IInstanceManager instanceManager, IMessageBus messageBus, IBatchManager batchManager, ISoundManager soundManager)
    : GenericFactory<VOEnclosureTemplate, VOEnclosure>(messageBus, "enclosure", batchManager, soundManager)
{
    /// <summary>
    /// Fills in the template's id only where the record has none; an existing id stays.
    /// </summary>
    protected override void ModifyData(VOEnclosureTemplate template, VOEnclosure record) => record.enclosure_id ??= template.id;

    protected override void AddModules(GameEntity entity, VOEnclosureTemplate template, VOEnclosure record, GameObjectDefinition definition)
    {
        base.AddModules(entity, template, record, definition);
        // Pens in a park that isn't the player's own get no module for placing them.
        if (instanceManager.IsOwn)
            entity.AddModule(new EntityPlacementModule(ServiceLocator.Get<IInputManager>(), false, MessageBus));
        entity.AddModule(new ConstructionPlacableModule(entity, instanceManager));
        entity.AddModule(new EnclosurePathModule(instanceManager.Current.PathNetwork, definition.ValidCells, definition.EntranceCells));
        var enclosure = new EnclosureDataProvider(entity, template, record);
        entity.AddModule(enclosure);
        // Takes the data provider built above, whose template sets the space limit. Without
        // ValidCells the pen's whole ground counts as inside.
        entity.AddModule(new EnclosureContainerModule(entity, definition.ValidCells ?? entity.Spatial.LocalCells, enclosure, MessageBus));
        SetBlockingCells(entity);
    }
}
