using Engine;

namespace Tuppets.App;

/// <summary>A component that has to be set up anew on a copy of its figure.</summary>
public interface IMindsBeingCloned
{
    void OnCloned(SceneObject original);
}
