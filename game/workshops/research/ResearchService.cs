/*
 * Binds the remote service "research" to one JSON call, getResearches, whose answer is read as a
 * list of VOResearch.
 */
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Workshops;

public class ResearchService : BaseService
{
    public ResearchService(IRemoteServices remoteServices)
        : base(remoteServices, "research") => getResearches = new DunmarJsonCall<List<VOResearch>>(this, "getResearches");

    public DunmarJsonCall<List<VOResearch>> getResearches { get; }
}
