namespace Tuppets.Core;

/// <summary>One resource of a content manifest. Its loader keeps <see cref="state"/> up to date.</summary>
public class ResourceDefinition
{
    public string? @base;
    public string name = "";
    public string loader = "";
    public string location = "";
    public string type = "";
    public bool preload;
    public IResourceTypeHandler? typeHandler;
    public bool isAssetBundle;
    public ResourceState state;
    public bool lowMem;

    /// <summary>Hands over the data and takes all steps at once.</summary>
    public void RunHandler(object? data)
    {
        var steps = typeHandler!.Handle(this, data);
        while (steps.MoveNext())
        {
            // What a step yields is for loaders that spread them over frames.
        }
    }
}
