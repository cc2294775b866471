using System.Numerics;
using Engine;
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Tutorial;

/// <summary>The advisor and the card with his words.</summary>
public class HintRenderer : Component
{
    private const string RefusalSound = "click_fail";
    private const float PopSeconds = 0.25f;
    private const float RoomForTick = 50;
    private const float SecondsToSee = 1;

    public Label Text = null!;
    public Picture Icon = null!;

    /// <summary>For a hint that the player can put away.</summary>
    public SceneObject ReadButton = null!;

    /// <summary>The card with the advisor beside it.</summary>
    public Vector2 Size = new(500, 150);

    /// <summary>How far its lower edge lies above that of the screen, for a hint at the bottom.</summary>
    public float AboveBottom = 232;

    /// <summary>How far its upper edge lies below that of the screen, for all others.</summary>
    public float BelowTop = 82;

    private Vector2? _usual;
    private HintConfig? _hint;
    private Vector3? _view;
    private bool _isAside;

    /// <param name="hint">None: the advisor leaves.</param>
    public void Show(HintConfig? hint)
    {
        (_hint, _view) = (hint, null);
        Object.SetActive(hint != null);
        if (hint == null)
            return;
        Text.Text = hint.Text;
        Icon.Object.SetActive(!string.IsNullOrEmpty(hint.Icon));
        if (Icon.Object.ActiveSelf)
            Icon.Sprite = IconUtils.GetIcon(hint.Icon);
        ReadButton.SetActive(hint.DontShowAgain || hint.ShowMenuButtons);

        var rect = Object.Rect!;
        var isBelow = hint.HintPosition == HintManager.RenderTypes.Bottom;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f, isBelow ? 0 : 1);
        _usual = new Vector2(_usual?.X ?? rect.AnchoredPosition.X, isBelow ? AboveBottom : -BelowTop);
        rect.AnchoredPosition = hint.HintPosition == HintManager.RenderTypes.Arbitrarily ? FindPlace() : _usual.Value;
        Tweens.Cancel(Object);
        Object.LocalScale = new Vector3(0.7f);
        Object.ScaleTo(Vector3.One, PopSeconds, Ease.OutBack).InRealTime();
    }

    /// <summary>Draws the eye to the hint.</summary>
    public void Animate()
    {
        ServiceLocator.Get<ISoundManager>().PlaySound(RefusalSound);
        if (!Object.ActiveInHierarchy)
            return;
        Tweens.Cancel(Object);
        Object.LocalScale = Vector3.One;
        Object.PunchScale(new Vector3(0.1f), 2 * PopSeconds).InRealTime();
    }

    // A tap that comes at once was meant for what the card has hidden.
    protected override void Update() => Get<Picture>()!.CatchesPointer = World.Time.RealNow - Object.ActiveSince > SecondsToSee;

    protected override void LateUpdate()
    {
        if (_hint?.HintPosition != HintManager.RenderTypes.Arbitrarily || World.System<Cameras>().Main is not { } camera)
            return;
        if (camera.Object.Position != _view)
        {
            (_view, _isAside) = (camera.Object.Position, false);
            return;
        }
        // What it speaks of has come to rest, perhaps below it.
        if (!_isAside)
            Object.Rect!.AnchoredPosition = FindPlace();
        _isAside = true;
    }

    /// <summary>Where somebody works, the green tick will be; and what an arrow points at is to be tapped.</summary>
    private Vector2 FindPlace()
    {
        var (usual, screen) = (_usual!.Value, World.System<Interface>().Size);
        var corner = new Vector2((screen.X / 2) + usual.X + (Object.Rect!.Width / 2) - Size.X, screen.Y + usual.Y - Size.Y);
        var places = ServiceLocator.Get<IInstanceManager>().Current.EntityManager.GetEntities()
            .Where(place => place.GetModules<IWorkingPlaceAssignment>().Any(job => job.CurrentAssignedEmployees.Length > 0 || job.WorkingPlace.IsWorkerWalking))
            .Concat(EntityHighlightRenderComponent.Targets)
            .Select(place => PanelRoom.FindArea(place.Picture(), screen)).Select(seen => seen with { Height = seen.Height + RoomForTick });
        var room = HudRoom.Find(new Area(corner.X, corner.Y, Size.X, Size.Y), Vector2.Zero, screen - Size, [.. HudRoom.Covered, .. places]);
        return usual + (room - corner ?? Vector2.Zero);
    }
}
