using Engine;

namespace Tuppets.Ui;

public static class SceneObjectExtensions
{
    /// <summary>The nearest component of that class above the component's own object.</summary>
    public static T? GetComponentInParents<T>(this Component component)
        where T : class => component.Object.GetAbove<T>();

    /// <summary>Switches only where something changes.</summary>
    public static void SetActiveWithCheck(this SceneObject go, bool value) => go.SetActive(value);
}
