using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Ui;

/// <summary>A few words over somebody or something in the park. They go by themselves, and taps pass through them.</summary>
public class SpeechBubble : MoveToGameObject
{
    private const float PopSeconds = 0.25f;
    private const float LeastSeconds = 2;
    private const float LettersPerSecond = 20;

    // The tip keeps away from the round corners.
    private const float Corner = 22;

    public Label Title = null!;
    public Label Words = null!;

    /// <summary>All that is seen of it.</summary>
    public SceneObject Card = null!;

    /// <summary>Points at who speaks, also when the edge of the screen pushes the card aside.</summary>
    public SceneObject Tip = null!;

    /// <summary>The same for a card that hangs below, because there is no room above.</summary>
    public SceneObject UpperTip = null!;

    private float _left;
    private float _height;
    private bool _isBelow;

    /// <summary>None while it says nothing.</summary>
    public GameEntity? Speaker { get; private set; }

    private SceneObject? Shown => (Speaker?.Renderer as MeshRenderModule)?.PrefabInstance.Alive();

    public void Say(GameEntity speaker, string title, string words, bool prefersBelow = false)
    {
        Speaker = speaker;
        (Title.Text, Words.Text) = (title, words);
        Words.Object.SetActive(words.Length > 0);
        _left = LeastSeconds + (words.Length / LettersPerSecond);
        _height = Shown?.AllBelow<Drawable>().Select(part => part.Bounds).Where(bounds => !bounds.IsEmpty).Select(bounds => bounds.Max.Y).DefaultIfEmpty(0).Max() ?? 0;
        Card.SetActive(true);
        World.System<Interface>().LayoutNow(Object);
        ChooseSide(prefersBelow);
        Tweens.Cancel(Card);
        Card.LocalScale = new Vector3(0.5f);
        Card.ScaleTo(Vector3.One, PopSeconds, Ease.OutBack);
    }

    public void Hush()
    {
        Speaker = null;
        Card.SetActive(false);
    }

    protected override void Update()
    {
        if (Speaker != null && ((_left -= World.Time.Delta) <= 0 || Shown is null))
            Hush();
    }

    protected override void LateUpdate()
    {
        if (Shown is null)
            return;
        base.LateUpdate();
        // Who has left the screen takes the words along.
        Card.SetActive(_mPos.X > 0 && _mPos.X < CanvasSize.X && _mPos.Y > 0);
        var reach = Math.Max(0, (Card.Rect!.Width / 2) - Corner);
        var tip = (_isBelow ? UpperTip : Tip).Rect!;
        tip.AnchoredPosition = tip.AnchoredPosition with { X = Math.Clamp(_mPos.X - Object.Rect!.AnchoredPosition.X, -reach, reach) };
    }

    protected override Vector3 GetWorldPosition()
    {
        var height = _isBelow ? 0 : _height;
        return Shown?.GetBelow<Figure>() is { } figure ? figure.Object.Position with { Y = height } : Speaker!.Spatial.OccupiedCells.MiddleAt(height);
    }

    protected override Vector2 GetScreenSpaceOffset() => new(0, _isBelow ? -2 * ManualOffsetY : ManualOffsetY);

    private void ChooseSide(bool prefersBelow)
    {
        _isBelow = false;
        var (top, room) = (WorldToViewPortPoint(GetWorldPosition()).Y, Card.Rect!.Height + BoundsYBorder);
        _isBelow = top + room > CanvasSize.Y || (prefersBelow && top > 2 * room);
        Object.Rect!.Pivot = new Vector2(0.5f, _isBelow ? 1 : 0);
        Tip.SetActive(!_isBelow);
        UpperTip.SetActive(_isBelow);
    }
}
