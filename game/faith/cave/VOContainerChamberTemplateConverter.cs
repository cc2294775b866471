/*
 * Picks the class for a chamber template from the type that VOContainerChamberConverter.ReadType
 * finds in the JSON; a type without a class of its own gets the plain VOContainerChamberTemplate.
 */
using Newtonsoft.Json.Linq;
using Tuppets.App;

namespace Tuppets.Faith;

public class VOContainerChamberTemplateConverter : JsonCreationConverter<IContainerChamberTemplate>
{
    protected override IContainerChamberTemplate Create(Type objectType, JObject jObject) => VOContainerChamberConverter.ReadType(jObject) switch
    {
        ContainerChamberType.DecoStorage => new VODecoStorageChamberTemplate(),
        ContainerChamberType.Highscores => new VOHighscoresChamberTemplate(),
        ContainerChamberType.EventStorage => new VOEventStorageChamberTemplate(),
        _ => new VOContainerChamberTemplate(),
    };
}
