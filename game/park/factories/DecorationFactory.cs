/*
 * Adds to the generic factory what decorations need: a template id in the record, placement in the
 * player's own park, a wobble, a data provider chosen by decoration type, and a prop on the path
 * network. CreateEntity of the base class calls ModifyData first and AddModules later, on the same
 * record.
 */
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Park;

/// <summary>Builds decorations, which the player can turn and put anywhere.</summary>
public class DecorationFactory(
    IMessageBus messageBus, IBatchManager batchManager, ISoundManager soundManager, IInstanceManager instanceManager)
    : GenericFactory<VODecorationTemplate, VODecoration>(messageBus, "decoration", batchManager, soundManager)
{
    /// <summary>
    /// A new record has no template id yet; one that is already set is kept.
    /// </summary>
    protected override void ModifyData(VODecorationTemplate template, VODecoration record)
    {
        if (string.IsNullOrEmpty(record.decoration_id))
            record.decoration_id = template.id;
    }

    protected override void AddModules(GameEntity entity, VODecorationTemplate template, VODecoration record, GameObjectDefinition definition)
    {
        base.AddModules(entity, template, record, definition);
        // Entities in a park that isn't the player's own get no placement module.
        if (instanceManager.IsOwn)
            entity.AddModule(new EntityPlacementModule(ServiceLocator.Get<IInputManager>(), true, MessageBus));
        entity.AddModule(new ConstructionPlacableModule(entity, instanceManager));
        entity.AddModule(new GameEntityWobbleModule(EntityEffectValues.DECORATION_WOBBLE_MAGNITUDE, EntityEffectValues.DECORATION_WOBBLE_DURATION));
        // The type decides which data provider holds template and record. A type other than these
        // two adds none, so a new type needs its own case here.
        switch (template.DecorationType)
        {
            case DecorationType.Object:
                entity.AddModule(new DecorationDataProvider(entity, template, record, MessageBus));
                break;
            case DecorationType.TimeSkip:
                entity.AddModule(new TimeSkipDecoDataProvider(entity, template, record, MessageBus));
                break;
        }
        entity.AddModule(new PinModule(MessageBus, instanceManager));
        entity.AddModule(new PropModule(instanceManager.Current.PathNetwork));
    }
}
