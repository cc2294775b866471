using Engine;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Something of the landscape that gives way to what the player builds.</summary>
public class SurroundingObject : Component
{
    /// <summary>The cells that it covers.</summary>
    public Rectangle2D Bounds { get; private set; } = new(0, 0, 0, 0, 0, 0);

    public bool IsVisible => Object.ActiveSelf;

    public void Show() => Object.SetActive(true);

    public void Hide() => Object.SetActive(false);

    protected override void Awake()
    {
        if (Object.GetBelow<Drawable>(true) is not { } look)
            return;
        var box = look.Bounds;
        Bounds = new Rectangle2D(Round(box.Min.X), -Round(box.Max.Z - 0.5f), Round(box.Size.X), Round(box.Size.Z), 0, 0);

        static int Round(float value) => (int)MathF.Round(value, MidpointRounding.ToEven);
    }
}
