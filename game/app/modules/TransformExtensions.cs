using Engine;

namespace Tuppets.App;

public static class TransformExtensions
{
    /// <summary>Removes all children. They are gone at once, though they live on to the end of the frame.</summary>
    public static void DestroyChildren(this SceneObject root)
    {
        for (var i = root.Children.Count - 1; i >= 0; i--)
        {
            var child = root.Children[i];
            // Out of its parent it would otherwise wake up, or be seen for a frame.
            child.SetActive(false);
            child.SetParent(null);
            child.Destroy();
        }
    }
}
