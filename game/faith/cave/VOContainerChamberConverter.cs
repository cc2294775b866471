using Newtonsoft.Json.Linq;
using Tuppets.App;

namespace Tuppets.Faith;

public class VOContainerChamberConverter : JsonCreationConverter<IContainerChamber>
{
    /// <summary>Takes a type that this version doesn't know out of the JSON, so that the rest can be read.</summary>
    internal static ContainerChamberType? ReadType(JObject chamber)
    {
        var text = (string?)chamber["type"] ?? throw new Newtonsoft.Json.JsonSerializationException("A chamber has no type.");
        if (Enum.TryParse<ContainerChamberType>(text, out var type))
            return type;

        chamber["type"] = -1;
        return null;
    }

    protected override IContainerChamber Create(Type objectType, JObject jObject) => VOContainerChamber.OfType(ReadType(jObject));
}
