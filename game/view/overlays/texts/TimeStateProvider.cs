using System.Numerics;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>A text over an object that counts down what is left of its time.</summary>
public class TimeStateProvider(ITimeProvider subject) : IScrollingMessageStateProvider
{
    private const float Height = 2;

    public event EventHandler? Kill;

    public string Text => subject.CompletionTime is { } end ? DateUtils.timeSpanString(MathF.Max(0, (float)end.GetRemainingSeconds()), true) : "";

    public Cell Cell => subject.Owner.Spatial.Cell;

    public Vector3 WorldPosition => subject.Owner.Spatial.OccupiedCells.MiddleAt(Height);

    public void End() => Kill?.Invoke(this, EventArgs.Empty);
}
