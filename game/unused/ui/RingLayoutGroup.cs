using System.Numerics;
using Engine;

namespace Tuppets.Ui;

public enum DistributionMode
{
    /// <summary>On both ends of the arc and evenly between.</summary>
    Default,

    /// <summary>Each in the middle of its share of the arc.</summary>
    EvenOffset,
}

public enum CircleDirection
{
    Counterclockwise,
    Clockwise,
}

/// <summary>Children on a circle, or on a part of one.</summary>
public class RingLayoutGroup : LayoutGroup
{
    public float Radius { get; set; } = 50;

    /// <summary>Degrees of the circle that are used.</summary>
    public float Fill { get; set; } = 360;

    /// <summary>Where the first child stands; 0 is at the right.</summary>
    public float StartOffset { get; set; }

    public DistributionMode Distribution { get; set; }

    public CircleDirection Direction { get; set; }

    public float spacing { get; set; }

    protected override Vector2 Measure() => new(0, Items.Sum(item => item.Height + spacing) - spacing);

    protected override void Place()
    {
        var isEven = Distribution == DistributionMode.EvenOffset;
        // A child alone stands at the start of the arc.
        var step = isEven ? Fill / Items.Count : Items.Count > 1 ? Fill / (Items.Count - 1) : 0;
        var center = Room * AlignShare;
        for (var i = 0; i < Items.Count; i++)
        {
            var angle = (step * (i + (isEven ? 0.5f : 0))) + StartOffset;
            var (sin, cos) = MathF.SinCos((Direction == CircleDirection.Clockwise ? -angle : angle) * Angles.ToRadians);
            Items[i].Pivot = new Vector2(0.5f);
            Put(Items[i], center.X + (Radius * cos) - (Items[i].Width / 2), center.Y - (Radius * sin) - (Items[i].Height / 2));
        }
    }
}
