using Modules.Cache;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Keeps the templates from start to start, so that they only travel when they have changed.</summary>
public abstract class CachedParkManager(
    IGameEntityFactory entityFactory, IMessageBus messageBus, ParkService parkService, IEntityManager entityManager, IUserManager userManager,
    PathNetwork pathNetwork)
    : BaseParkManager(entityFactory, messageBus, parkService, entityManager, userManager, pathNetwork)
{
    private const string Prototypes = "prototypes";

    private readonly SerializeCache<GetGamePrototypesResponse> _cache = new("parkobjects");

    protected override bool InitializeTemplates()
    {
        RequestPrototypes(_cache.GetChecksum(Prototypes));
        return true;
    }

    protected override void getGamePrototypes_OnComplete(GetGamePrototypesResponse response)
    {
        if (!response.ChecksumMatches)
        {
            Logger.Log("[Cache]No game prototypes in cache or checksum doesnt match.", LogLevel.Warning);
            _cache.Write(Prototypes, response, response.Checksum);
        }
        else if (_cache.Read(Prototypes)?.Data is { } kept)
        {
            Logger.Log("[Cache]Reading game prototypes from cache.");
            response = kept;
        }
        else
        {
            // What the server takes for current is gone: it has to send everything.
            RequestPrototypes(null);
            return;
        }
        base.getGamePrototypes_OnComplete(response);
    }
}
