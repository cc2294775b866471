namespace Tuppets.Core;

/// <summary>The one way from objects to the JSON of the server and back.</summary>
public interface IJsonConverter
{
    string SerializeObject(object? value);

    T? DeserializeObject<T>(string text);

    /// <summary>Fills an object that is there already.</summary>
    /// <param name="target">The object to fill.</param>
    /// <param name="text">JSON text of an object.</param>
    /// <param name="replaceValues">False: lists are added to.</param>
    void PopulateObject(object target, string text, bool replaceValues);
}
