using System.Numerics;
using Engine;

namespace Tuppets.View;

/// <summary>A text pops up where something is counted.</summary>
/// <param name="to">Not used: the text stays where it is.</param>
public class MoveTextVisualEffect(string text, Vector3 from, Vector3 to) : AbstractPrefabVisualEffect
{
    public Vector3 To => to;

    public override void Start()
    {
        if (Instantiate("TextEffect", Parent) is not { } shown)
            return;
        shown.Position = from;
        shown.GetBelow<Label>(true)?.Text = text;
        (shown.Get<RandomMoveTo>() ?? shown.Add<RandomMoveTo>()).StartMove(from, false, OnDone, false, false);
    }
}
