namespace Tuppets.App;

/// <summary>Where the content of this version lies.</summary>
public class GetContentLocationResponse
{
    public string Host { get; set; }

    /// <summary>Of the main manifest.</summary>
    public string? Path { get; set; }

    /// <summary>A letter and the number of the asset bundles.</summary>
    public string? AnimationVersion { get; set; }
}
