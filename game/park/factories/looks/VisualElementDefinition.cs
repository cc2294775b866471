using Tuppets.Core;

namespace Tuppets.Park;

public class VisualElementDefinition
{
    public Cell cell = Cell.Empty;

    /// <summary>"prefab" shows a scene template.</summary>
    public string type = "";

    /// <summary>Follows the name of the picture.</summary>
    public string suffix = "";

    public float offsetX;

    public float offsetY;

    public float scale = 1;
}
