using System.Collections;
using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Builds the player's own park, over many frames.</summary>
public partial class TuppetsParkManager(
    IGameEntityFactory entityFactory, IMessageBus messageBus, ParkService parkService, IEntityManager entityManager, IUserManager userManager,
    PathNetwork pathNetwork, ICoroutineStarter coroutineStarter, ILevelLoader levelLoader)
    : CachedParkManager(entityFactory, messageBus, parkService, entityManager, userManager, pathNetwork)
{
    /// <summary>Takes all levels away and loads those of this park.</summary>
    public override IEnumerator LoadLevels()
    {
        var session = Session;
        levelLoader.Clear();
        foreach (var level in ParkData!.UnlockedExtensions.ToArray())
        {
            yield return levelLoader.Load(level);
            if (session != Session)
                yield break;
            _bus.Publish(new LevelLoadedMessage(this, World.Current.Scenes.FindObject(level)));
        }
    }

    /// <summary>Opens newly bought ground and puts on it what came with it.</summary>
    public override void ExtendPark(ExtendParkResponse response)
    {
        _pathNetwork.AreaUnlocked(response.ExtensionId);
        ParkData!.UnlockedExtensions.Add(response.ExtensionId);
        coroutineStarter.StartCoroutine(HandleParkExtensionCoroutine(response));
    }

    protected override void HandleCompletePark(GetCompleteParkOfUserResponse response, Action? callback) =>
        coroutineStarter.StartCoroutine(HandleCompleteParkCoroutine(response, callback));
}
