using Engine;

namespace Tuppets.Ui;

/// <summary>Holds what has to move on telephones whose screens have a notch. Nothing does here.</summary>
public class iOSUIChanger : Component
{
    public List<Canvas> MainCanvasObjects { get; set; } = [];

    public List<SceneObject> rectTransforms { get; set; } = [];

    public int offsetValue { get; set; } = 125;

    public List<string> models { get; set; } =
        ["iPhone10,3", "iPhone10,6", "iPhone11,2", "iPhone11,4", "iPhone11,6", "iPhone11,8", "iPhone12,1", "iPhone12,3", "iPhone12,5"];
}
