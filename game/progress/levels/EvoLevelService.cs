/*
 * Requests the table of epoch levels; GetEvoLevels only sends, and the rows arrive through the
 * OnComplete event of getEvoLevels.
 */
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Progress;

public class EvoLevelService : BaseService
{
    public EvoLevelService(IRemoteServices remoteServices) : base(remoteServices, "evolevels")
    {
        getEvoLevels = new DunmarJsonCall<List<VOEvoLevel>>(this, "getEvoLevels");
    }

    public DunmarJsonCall<List<VOEvoLevel>> getEvoLevels { get; }

    public void GetEvoLevels() => Send(getEvoLevels);
}
