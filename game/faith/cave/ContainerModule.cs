using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Faith;

/// <summary>The cave in the park.</summary>
public class ContainerModule : ParkObjectDataProvider<VOContainerTemplate, VOContainer>
{
    public ContainerModule(GameEntity owner, VOContainerTemplate template, VOContainer data, IMessageBus messageBus)
        : base(owner, template, data, GameEntityTypeDrask.CONTAINER)
    {
        MessageBus = messageBus;
        CreateAction = "createContainer";
        UpdateAction = "updateContainer";
        RemovalAction = "removeContainer";
    }

    protected IMessageBus MessageBus { get; }
}
