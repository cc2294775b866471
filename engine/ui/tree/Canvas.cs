namespace Engine;

/// <summary>
/// The root of an interface: it fills the screen. On an object within another canvas it only lifts what is below to an order of its own.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>Higher ones are painted later, on top.</summary>
    public int Order { get; set; }

    /// <summary>Within another canvas: whether its own order counts.</summary>
    public bool OverridesOrder { get; set; } = true;

    /// <summary>For what moves in every frame, like signs over the park: it is painted anew each time and not compared.</summary>
    public bool IsMoving { get; set; }

    public bool IsRoot => Object.Parent?.Rect is null;

    /// <summary>Pixels per unit.</summary>
    public float Scale => World.System<Interface>().Scale;

    protected override void OnEnable()
    {
        World.System<Interface>().Add(this);
        Fit();
    }

    protected override void OnDisable() => World.System<Interface>().Remove(this);

    internal void Fit()
    {
        if (!IsRoot)
            return;
        var rect = Object.Rect ??= new UiRect();
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new System.Numerics.Vector2(0.5f);
        rect.AnchoredPosition = default;
        rect.SizeDelta = World.System<Interface>().Size;
    }
}
