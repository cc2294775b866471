using System.Numerics;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Faith;

/// <summary>Builds the cave.</summary>
public class ContainerFactory(IMessageBus messageBus, IBatchManager batchManager, ISoundManager soundManager)
    : GenericFactory<VOContainerTemplate, VOContainer>(messageBus, "container", batchManager, soundManager)
{
    private const float WobbleSeconds = 0.1f;

    private static readonly Vector3 _wobble = new(0, 0.1f, 0);

    protected override void ModifyData(VOContainerTemplate template, VOContainer record)
    {
        record.id ??= MongoId.CreateNew();
        if (string.IsNullOrEmpty(record.container_id))
        {
            record.container_id = template.id;
        }
    }

    protected override void AddModules(GameEntity entity, VOContainerTemplate template, VOContainer record, GameObjectDefinition definition)
    {
        base.AddModules(entity, template, record, definition);
        entity.AddModule(new PathBlockerModule(ServiceLocator.Get<IInstanceManager>().Current.PathNetwork));
        entity.AddModule(new PinModule(MessageBus, ServiceLocator.Get<IInstanceManager>()));
        entity.AddModule(new GameEntityWobbleModule(_wobble, WobbleSeconds));
        entity.AddModule(new ContainerModule(entity, template, record, MessageBus));
    }
}
