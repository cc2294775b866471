/*
 * Gives the tests an IJsonConverter that hands each call on to JsonConvert without passing
 * settings of its own.
 */
using Newtonsoft.Json;

namespace Tuppets.Core.Tests;

internal sealed class PlainJson : IJsonConverter
{
    public string SerializeObject(object? value) => JsonConvert.SerializeObject(value);

    public T? DeserializeObject<T>(string text) => JsonConvert.DeserializeObject<T>(text);

    public void PopulateObject(object target, string text, bool replaceValues) => JsonConvert.PopulateObject(text, target);
}
