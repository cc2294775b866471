using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Asks for the view to centre on a cell.</summary>
/// <param name="tween">Move there; else jump.</param>
public sealed class FocusMessage(Cell cell, object sender, bool tween) : MessageBase(sender)
{
    public Cell Cell { get; } = cell;

    public bool Tween { get; } = tween;
}
