using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.View;

/// <summary>A text that rises over a place in the park and fades.</summary>
public class ScrollingTextBehavior : MoveToGameObject
{
    private const float NonFadingTime = 0.5f;

    // A cell of which half is seen can have its corner so far outside, in units of the interface.
    private const float Near = 60;

    // Further beside its place it would seem to be about something else.
    private const float MostAside = 120;

    public Picture? Icon;

    private Label? _label;
    private Color _color;
    private Color _targetColor;
    private float _fadeTime;
    private float _scrollingDistance;
    private IScrollingMessageStateProvider? _state;
    private double _startTime;
    private float _scrollOffset;
    private Vector2 _fixOffset;

    /// <summary>Whatever its colours are.</summary>
    [NotCopied]
    public bool IsHidden
    {
        get;
        set
        {
            field = value;
            Paint(0);
        }
    }

    protected override float Scale => Zoom;

    public void Init(IScrollingMessageData data, SceneObject? rootCanvasRect)
    {
        RootCanvasRect = rootCanvasRect;
        (_color, _targetColor, _fadeTime, _scrollingDistance, _state) = (data.StartColor, data.EndColor, data.Time, RuleUnits.ToInterface * data.ScrollDistance, data.State);
        _fixOffset = RuleUnits.Scaled(data.FixOffset);
        _state.Kill += OnKill;
        _label = Get<Label>();
        if (Icon is { } icon)
        {
            icon.Object.SetActive(data.Icon != null);
            icon.Sprite = data.Icon ?? icon.Sprite;
        }
        SetText();
        Paint(0);
    }

    public bool Says(IScrollingMessageStateProvider other) => _state != null && (_state.Text, _state.Cell) == (other.Text, other.Cell);

    protected override void OnAwake()
    {
        base.OnAwake();
        _doScale = false;
        _startTime = World.Time.Now;
    }

    protected override void Update()
    {
        SetText();
        if (_fadeTime <= 0 || _state == null)
            return;
        var share = (float)(World.Time.Now - _startTime) / _fadeTime;
        if (share > 1)
        {
            Object.Destroy();
            return;
        }
        Paint(MathF.Sin(MathF.Max(0, (share - NonFadingTime) / (1 - NonFadingTime)) * MathF.PI / 2));
        _scrollOffset = _scrollingDistance * MathF.Sin(share * MathF.PI / 2);
    }

    protected override void OnDestroyed()
    {
        if (_state != null)
            _state.Kill -= OnKill;
    }

    protected override Vector3 GetWorldPosition() => _state?.WorldPosition ?? Vector3.Zero;

    protected override Vector2 GetScreenSpaceOffset() => (_fixOffset + new Vector2(0, _scrollOffset)) * Zoom;

    // What lies out of sight is told there: only a place near the edge, or under the display, has its text moved in whole.
    protected override Vector2 KeepInBounds(Vector2 place)
    {
        var (screen, over) = (CanvasSize, place - GetScreenSpaceOffset());
        if (over.X < -Near || over.Y < -Near || over.X > screen.X + Near || over.Y > screen.Y + Near)
            return place;
        var size = Vector2.Min(_label?.NaturalSize ?? Vector2.Zero, Object.Rect!.Size);
        var (half, height) = (MathF.Min((size.X / 2) + BoundsXBorder, screen.X / 2), size.Y / 2);
        // The whole way counts, so that the text rises straight.
        var way = new Area(place.X - half, place.Y - (_scrollOffset * Zoom) - height, half * 2, size.Y + (_scrollingDistance * Zoom));
        var most = screen - way.Size - new Vector2(0, BoundsYBorder);
        var level = Math.Clamp(way.Y, 0, MathF.Max(0, most.Y));
        // Beside what covers it, at the height of the finger; above or below only where that is far.
        var room = HudRoom.Find(way, new Vector2(0, level), most with { Y = level }, HudRoom.Covered);
        if (room is not { } beside || MathF.Abs(beside.X - way.X) > MostAside)
            room = HudRoom.Find(way, Vector2.Zero, most, HudRoom.Covered);
        if (room is { } found)
            return place + found - new Vector2(way.X, way.Y);
        return new Vector2(Math.Clamp(place.X, half, screen.X - half), MathF.Min(place.Y, screen.Y - BoundsYBorder - height));
    }

    private static string Localised(string text) => ServiceLocator.Get<ILocalization>() is var texts && texts.HasKey(text) ? texts.GetString(text) : text;

    private void OnKill(object? sender, EventArgs e) => Object.Destroy();

    private void SetText()
    {
        if (_label is { } label && _state is { } state && Localised(state.Text) is var text && label.Text != text)
            label.Text = text;
    }

    private void Paint(float fade)
    {
        var shown = IsHidden ? 0 : 1;
        if (_label is { } label)
        {
            var color = Color.Mix(_color, _targetColor, fade);
            label.Color = color.WithAlpha(color.A / 255f * shown);
        }
        Icon?.Color = Color.White.WithAlpha((1 - fade) * shown);
    }
}
