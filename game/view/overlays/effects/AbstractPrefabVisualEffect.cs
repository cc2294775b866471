using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>An effect that is seen through a scene template.</summary>
public abstract class AbstractPrefabVisualEffect : AbstractVisualEffect
{
    private const string Folder = "Prefabs/Effects/";

    /// <summary>None, and a line in the log, when there is no such template.</summary>
    protected static SceneObject? Instantiate(string effectName, SceneObject? parent = null)
    {
        if (World.Current.Assets.TryLoad<Template>(Folder + effectName) is not { } template)
        {
            Logger.Log($"The template of the effect \"{effectName}\" is missing.", LogLevel.Error);
            return null;
        }
        var built = template.Build(parent);
        built.Name = effectName;
        return built;
    }
}
