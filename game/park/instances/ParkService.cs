using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>The server's calls for parks.</summary>
public class ParkService : BaseService
{
    public ParkService(IRemoteServices remoteServices)
        : base(remoteServices, "park")
    {
        getGamePrototypes = new DunmarJsonCall<GetGamePrototypesResponse>(this, "getGamePrototypes");
        getCompleteParkOfUser = new DunmarJsonCall<GetCompleteParkOfUserResponse>(this, "getCompleteParkOfUser");
    }

    /// <summary>Takes the checksum of the templates that the game has kept, or none.</summary>
    public DunmarJsonCall<GetGamePrototypesResponse> getGamePrototypes { get; }

    /// <summary>Takes the id of the park's owner.</summary>
    public DunmarJsonCall<GetCompleteParkOfUserResponse> getCompleteParkOfUser { get; }
}
