using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>
/// Points bouncing arrows at the entities that somebody names, all of them in step. Each sender has his own: of those that
/// last, the newest sender's are shown, and once he takes them away, those before come back. With a spell, a potion or a
/// building in the hand they are only its own: the next tap is for nothing else.
/// </summary>
public class EntityHighlightRenderComponent : Component
{
    private const string GoodArrow = "hasSpace";
    private const float YStartOffset = 0;
    private const float YStartVelocity = -90;
    private const float YAceleration = 180;

    public SceneObject? ArrowPrefab;

    public SceneObject? YellowArrowPrefab;

    public SceneObject? RedArrowPrefab;

    /// <summary>The canvas that fills the screen.</summary>
    public SceneObject? UIRoot;

    public bool ShowRedArrows = true;

    public bool ShowYellowArrows = true;

    [ThreadStatic]
    private static EntityHighlightRenderComponent? _instance;

    private readonly List<MessageSubscriptionToken> _subscriptions = [];
    private IInputManager _input = null!;
    private float _yOffset = YStartOffset;
    private float _yVelocity = YStartVelocity;

    /// <summary>Where arrows point, from the lower left corner of the canvas.</summary>
    public static IEnumerable<System.Numerics.Vector2> Places => Shown.Select(arrow => arrow.Object.Rect!.AnchoredPosition);

    /// <summary>What stands still and has a green arrow.</summary>
    public static IEnumerable<GameEntity> Targets => Shown.Where(arrow => arrow.Name == GoodArrow && !arrow.IsMovingEntity).Select(arrow => arrow.Entity).OfType<GameEntity>();

    /// <summary>Whether a green arrow is over it.</summary>
    public static bool PointsAt(GameEntity entity) => Shown.Any(arrow => arrow.Name == GoodArrow && arrow.Entity == entity);

    /// <summary>Whether green arrows of his are on the screen.</summary>
    public static bool HasTargets(object sender) => Shown.Any(arrow => arrow.Name == GoodArrow && arrow.Sender == sender);

    /// <summary>Whom an arrow at a point of the screen means, and how many pixels away its middle is; where they crowd, the nearest.</summary>
    public static (GameEntity Target, float Away)? FindTargetAt(System.Numerics.Vector2 pixel)
    {
        if (_instance.Alive() is not { } shown)
            return null;
        var canvas = shown.World.System<Interface>();
        var place = canvas.FromScreen(pixel);
        var nearest = Shown.Where(arrow => arrow.Object.Rect!.WorldArea.Contains(place)).MinBy(Away);
        return nearest?.Entity is { } target ? (target, Away(nearest) * canvas.Scale) : null;

        float Away(EntityHighlightArrow arrow) => System.Numerics.Vector2.Distance(arrow.Object.Rect!.WorldArea.Center, place);
    }

    /// <summary>How far all arrows are down now.</summary>
    public float YOffset => _yOffset;

    private static IEnumerable<EntityHighlightArrow> Arrows =>
        _instance.Alive()?.Object.Children.Where(arrow => !arrow.IsBeingDestroyed).Select(arrow => arrow.Get<EntityHighlightArrow>()).OfType<EntityHighlightArrow>() ?? [];

    private static IEnumerable<EntityHighlightArrow> Shown => Arrows.Where(arrow => arrow.Object.ActiveSelf);

    public void ShowArrow(object sender, IEnumerable<GameEntity> entities, SceneObject template, string name, System.Numerics.Vector3 offset, bool moving, float lifeTime)
    {
        foreach (var entity in entities)
        {
            var shown = Things.Copy(template, Object);
            shown.Name = name;
            var arrow = shown.Get<EntityHighlightArrow>() ?? shown.Add<EntityHighlightArrow>();
            (arrow.RenderComponent, arrow.Sender) = (this, sender);
            arrow.RootCanvasRect = UIRoot;
            (arrow.ManualOffsetX, arrow.ManualOffsetY) = ((int)offset.X, (int)offset.Y);
            // Huts are chosen like villagers, but stand still.
            arrow.IsMovingEntity = moving && entity.HasModule<AgentModule>();
            arrow.Entity = entity;
            arrow.LifeTime = lifeTime;
        }
    }

    public void DestroyAll() => Destroy(Arrows);

    public void ResetAnimation() => (_yOffset, _yVelocity) = (YStartOffset, YStartVelocity);

    protected override void Awake()
    {
        _instance = this;
        _input = ServiceLocator.Get<IInputManager>();
        _input.OnInputModeChanged += OnInputModeChanged;
        var bus = ServiceLocator.Get<IMessageBus>();
        _subscriptions.AddRange(
        [
            bus.Subscribe<ShowEntityHighlightArrowsMessage>(OnShow),
            bus.Subscribe<DeInitializeApplicationMessage>(_ => DestroyAll()),
            bus.Subscribe<ParkSwitchedMessage>(_ => DestroyAll()),
        ]);
    }

    protected override void OnDestroyed()
    {
        _input.OnInputModeChanged -= OnInputModeChanged;
        _subscriptions.ForEach(subscription => subscription.Dispose());
    }

    protected override void Update()
    {
        var seconds = World.Time.Delta;
        _yOffset += _yVelocity * seconds * 0.5f;
        _yVelocity += YAceleration * seconds;
        _yOffset += _yVelocity * seconds * 0.5f;
        if (_yOffset > 0)
            ResetAnimation();
    }

    private static void Destroy(IEnumerable<EntityHighlightArrow> arrows)
    {
        foreach (var arrow in arrows.ToArray())
        {
            // Gone from the screen in this frame already.
            arrow.Object.SetActive(false);
            arrow.Object.Destroy();
        }
    }

    private void OnShow(ShowEntityHighlightArrowsMessage message)
    {
        Destroy(Arrows.Where(arrow => arrow.Sender == message.Sender));
        Show(message, message.GoodEntities, ArrowPrefab, GoodArrow);
        Show(message, message.MedEntities, ShowYellowArrows ? YellowArrowPrefab : null, "hasNoSpace");
        Show(message, message.BadEntities, ShowRedArrows ? RedArrowPrefab : null, "notPossible");
        ChooseLasting();
    }

    private void OnInputModeChanged(object? sender, EventArgs e) => ChooseLasting();

    private void ChooseLasting()
    {
        var lasting = Arrows.Where(arrow => arrow.LifeTime <= 0).ToArray();
        var mode = _input.GetCurrentInputMode();
        var chosen = mode is PickTargetInputMode or IPlacementInputMode ? mode : lasting.LastOrDefault()?.Sender;
        foreach (var arrow in lasting)
            arrow.Object.SetActive(arrow.Sender == chosen);
    }

    private void Show(ShowEntityHighlightArrowsMessage message, IEnumerable<GameEntity>? entities, SceneObject? template, string name)
    {
        if (entities != null && template != null)
            ShowArrow(message.Sender, entities, template, name, message.Offset, message.MovingEntities, message.LifeTime);
    }
}
