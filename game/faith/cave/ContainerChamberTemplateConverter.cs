/*
 * Reads any chamber template as a plain VOContainerChamberTemplate, whatever type the JSON gives.
 */
using Newtonsoft.Json.Linq;
using Tuppets.App;

namespace Tuppets.Faith;

public class ContainerChamberTemplateConverter : JsonCreationConverter<IContainerChamberTemplate>
{
    protected override IContainerChamberTemplate Create(Type objectType, JObject jObject) => new VOContainerChamberTemplate();
}
