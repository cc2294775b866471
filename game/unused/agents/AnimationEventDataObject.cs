namespace Hollbek.Animations;

/// <summary>Puts the text of a clip's marked moment together.</summary>
public class AnimationEventDataObject
{
    private OrderedDictionary<string, string>? eventData;

    public OrderedDictionary<string, string>? EventData
    {
        get => eventData;
        set => eventData = value;
    }

    /// <summary>Each key once.</summary>
    public void AddEventDataField(string key, string value) => (eventData ??= []).Add(key, value);

    public string GetStringValue() => string.Concat((eventData ?? []).Select(field => $"{field.Key}|{field.Value}#"));
}
