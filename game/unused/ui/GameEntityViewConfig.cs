using Engine;

namespace Tuppets.Ui;

/// <summary>A camera and what it shows, kept together for the next time.</summary>
public class GameEntityViewConfig
{
    public Camera? Camera { get; set; }

    public SceneObject? PreviewObject { get; set; }
}
