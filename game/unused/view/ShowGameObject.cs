using Engine;

namespace Tuppets.View;

/// <summary>Switches objects on when it wakes.</summary>
public class ShowGameObject : Component
{
    public List<SceneObject> GameObjects = [];

    protected override void Awake()
    {
        foreach (var shown in GameObjects)
            shown.SetActive(true);
    }
}
