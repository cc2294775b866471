/*
 * Reads any chamber as a plain VOContainerChamber, whatever type the JSON gives.
 */
using Newtonsoft.Json.Linq;
using Tuppets.App;

namespace Tuppets.Faith;

public class ContainerChamberConverter : JsonCreationConverter<IContainerChamber>
{
    protected override IContainerChamber Create(Type objectType, JObject jObject) => new VOContainerChamber();
}
