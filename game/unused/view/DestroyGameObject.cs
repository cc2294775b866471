using Engine;

namespace Tuppets.View;

/// <summary>Lets templates and clips take their object away.</summary>
public class DestroyGameObject : Component
{
    public void DestroyObject() => Object.Destroy();
}
