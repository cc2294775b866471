using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Workshops;

public class ProductionService : BaseService
{
    public ProductionService(IRemoteServices remoteServices)
        : base(remoteServices, "products") => getProductionSlotsForBuilding = new DunmarJsonCall<List<JToken>>(this, "getProductionSlotsForBuilding");

    /// <summary>The slots come with the park, so the game never has to ask.</summary>
    public DunmarJsonCall<List<JToken>> getProductionSlotsForBuilding { get; }
}
