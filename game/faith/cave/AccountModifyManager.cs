/*
 * Puts a cave into the player's own park once the park is handled, if it has none. The new cave is
 * reported through a create command and then added to the park's entities. If the cave tutorial is
 * active and the player is far enough, arrows point at it until it is tapped.
 */
using System.Numerics;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Faith;

/// <summary>Adds to older parks what every park has today.</summary>
public interface IAccountModifyManager;

public class AccountModifyManager(IMessageBus bus) : InitializableService(bus), IAccountModifyManager
{
    private const string CaveTutorial = "tutorial_cave";
    private const int CaveX = 70;
    private const int CaveY = 87;
    private const int LeastPointedLevel = 3;

    private static readonly Vector3 _arrowOffset = new(0, 180, 0);

    public override int PriorityNum => 7;

    protected override void InitializeSelf()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<CompleteParkHandledMessage>(OnCompleteParkHandled));
        IsInitializedSelf = true;
    }

    protected override void DeInitializeSelf()
    {
    }

    private void OnCompleteParkHandled(CompleteParkHandledMessage msg)
    {
        var (parks, factory) = (ServiceLocator.Get<IInstanceManager>(), ServiceLocator.Get<IFactoryManager>().GetFactory<ContainerFactory>());
        // Leaves the park alone if it is someone else's, if there is no factory or no cave
        // template, or if a cave already stands there. The last check keeps a second message from
        // adding a second cave.
        if (!parks.IsOwn || factory?.GetTemplate(ContainerManager.Cave) is null || ContainerModule.All.Any(cave => cave.Data.container_id == ContainerManager.Cave))
            return;
        if (factory.CreateEntity(new VOContainer { container_id = ContainerManager.Cave, cell_x = CaveX, cell_y = CaveY, Scale = 1 }) is not { } entity)
            return;

        var module = entity.GetModule<ContainerModule>()!;
        // The command carries the id of the new record, so that the entity and what is reported
        // share one id.
        new CreateEntityCommand("createContainer", module, null) { NewId = module.Data.id }.Execute();
        parks.Own.EntityManager.AddEntity(entity);
        // The cave itself is added at any level; only the arrows need the tutorial and at least
        // level 3.
        if (ServiceLocator.Get<ITutorialManager>().GetActiveTutorial()?.Name != CaveTutorial || ServiceLocator.Get<IUserManager>().User.EvoLevel < LeastPointedLevel)
            return;
        _bus.Publish(new ShowEntityHighlightArrowsMessage(this, [entity], [], [], _arrowOffset, false, 0));
        AddSubscribtionForCleanup(_bus.Subscribe<GameEntitySelectedMessage>(message => OnTapped(message.GameEntity, entity)));
    }

    private void OnTapped(GameEntity tapped, GameEntity cave)
    {
        // A message that names no entities takes the place of the one that pointed at the cave.
        // Taps on other entities change nothing.
        if (tapped == cave)
            _bus.Publish(new ShowEntityHighlightArrowsMessage(this));
    }
}
