using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;
using Tuppets.Core;

namespace Tuppets.App;

/// <summary>The JSON of all calls: the members of the data classes, with the converters marked <see cref="SharedConverterAttribute"/>.</summary>
public class GameJsonConverter : IJsonConverter
{
    private static readonly JsonConverter[] _customConverters = FindConverters();
    private static readonly Resolver _resolver = new();
    private static readonly JsonSerializerSettings _settings = Create(ObjectCreationHandling.Auto);
    private static readonly JsonSerializerSettings _replacingSettings = Create(ObjectCreationHandling.Replace);

    /// <summary>In the order in which they are asked.</summary>
    public IReadOnlyList<JsonConverter> CustomConverters => _customConverters;

    public string SerializeObject(object? value) => JsonConvert.SerializeObject(value, _settings);

    public T? DeserializeObject<T>(string text) => JsonConvert.DeserializeObject<T>(text, _settings);

    public void PopulateObject(object target, string text, bool replaceValues)
        => JsonConvert.PopulateObject(text, target, replaceValues ? _replacingSettings : _settings);

    private static JsonConverter[] FindConverters()
    {
        return typeof(GameJsonConverter).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(JsonConverter)))
            .Select(type => (Type: type, Mark: type.GetCustomAttribute<SharedConverterAttribute>()))
            .Where(found => found.Mark != null)
            .OrderBy(found => found.Mark!.Place)
            .Select(found => (JsonConverter)Activator.CreateInstance(found.Type)!)
            .ToArray();
    }

    private static JsonSerializerSettings Create(ObjectCreationHandling handling) => new()
    {
        ContractResolver = _resolver,
        ObjectCreationHandling = handling,
        // Texts that look like dates stay texts, and "$id" is a key like any other.
        DateParseHandling = DateParseHandling.None,
        MetadataPropertyHandling = MetadataPropertyHandling.Ignore,
    };

    // PERF: picks the converter once for each type; in the settings' own list all of them are asked for every value.
    private sealed class Resolver : DefaultContractResolver
    {
        protected override JsonConverter? ResolveContractConverter(Type objectType)
            => base.ResolveContractConverter(objectType) ?? Array.Find(_customConverters, converter => converter.CanConvert(objectType));

        // PERF: compiling a getter and a setter for each member takes longer than they ever save.
        protected override IValueProvider CreateMemberValueProvider(MemberInfo member) => new ReflectionValueProvider(member);
    }
}
