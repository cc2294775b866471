namespace Tuppets.View;

/// <summary>Sorts pictures from right to left, and lower ones first.</summary>
public class GameEntityTransformPositionComparer : IComparer<GameEntityComponent>
{
    public int Compare(GameEntityComponent? x, GameEntityComponent? y)
    {
        var (a, b) = (x!.Object.Position, y!.Object.Position);
        return a.X != b.X ? b.X.CompareTo(a.X) : a.Y.CompareTo(b.Y);
    }
}
