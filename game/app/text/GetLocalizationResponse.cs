namespace Tuppets.App;

/// <summary>One text.</summary>
public class GetLocalizationResponse
{
    /// <summary>The key of the text.</summary>
    public string hash;
    public string value;
}
