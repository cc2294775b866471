using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Builds the park of a friend. The templates are there already.</summary>
public class FriendParkManager(
    IGameEntityFactory entityFactory, IMessageBus messageBus, ParkService parkService, IEntityManager entityManager, IUserManager userManager,
    PathNetwork pathNetwork, ICoroutineStarter coroutineStarter, ILevelLoader levelLoader, string userId)
    : TuppetsParkManager(entityFactory, messageBus, parkService, entityManager, userManager, pathNetwork, coroutineStarter, levelLoader)
{
    protected override string UserId => userId;

    /// <summary>A visit is started by whoever makes it.</summary>
    protected override void LoadParkOnInit()
    {
    }

    protected override bool InitializeTemplates()
    {
        RefreshPark();
        return true;
    }
}
