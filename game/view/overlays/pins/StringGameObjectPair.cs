using Engine;

namespace Tuppets.View;

/// <summary>A scene template under a name.</summary>
public class StringGameObjectPair
{
    public string key = "";

    public SceneObject? prefab;
}
