namespace Tuppets.Park;

/// <summary>A reusable part of an object's picture.</summary>
public class GameObjectComponentDefinition
{
    public string id = "";

    public string type = "";

    public List<VisualObjectDefinition> visualObjects = [];
}
