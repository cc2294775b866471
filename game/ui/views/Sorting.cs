using System.Globalization;
using Engine;

namespace Tuppets.Ui;

/// <summary>Orders in which children can be sorted.</summary>
public static class Sorting
{
    public static int SortByName(SceneObject a, SceneObject b) => CultureInfo.CurrentCulture.CompareInfo.Compare(a.Name, b.Name, CompareOptions.StringSort);

    public static int SortHorizontal(SceneObject a, SceneObject b) => a.LocalPosition.X.CompareTo(b.LocalPosition.X);

    /// <summary>From top to bottom.</summary>
    public static int SortVertical(SceneObject a, SceneObject b) => b.LocalPosition.Y.CompareTo(a.LocalPosition.Y);
}
