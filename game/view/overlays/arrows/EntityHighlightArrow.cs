using System.Numerics;
using Engine;
using Tuppets.Animals;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>An arrow that points at an entity.</summary>
public class EntityHighlightArrow : MoveToGameObject
{
    /// <summary>How deep it dips.</summary>
    private const float Dip = 23;

    private Vector3 _worldPosition;
    private FigureSkin? _figure;
    private bool _isOverHead;
    private float _top;

    /// <summary>Follows it in every frame.</summary>
    public bool IsMovingEntity;

    [NotCopied]
    public GameEntity? Entity
    {
        get;
        set
        {
            (field, _figure) = (value, null);
            RenewWorldPosition();
        }
    }

    /// <summary>Where the bounce comes from.</summary>
    [NotCopied]
    public EntityHighlightRenderComponent? RenderComponent { get; set; }

    /// <summary>Who shows it.</summary>
    [NotCopied]
    public object? Sender { get; set; }

    /// <summary>Seconds until it goes; 0: it stays until its sender takes it away.</summary>
    [NotCopied]
    public float LifeTime
    {
        get;
        set
        {
            field = value;
            if (value > 0)
                Object.Destroy(value);
        }
    }

    protected override float Scale => Zoom;

    public void RenewWorldPosition()
    {
        if (Entity is not { Spatial: { } spatial } entity)
            return;
        // In a crowd an arrow further up would mean somebody else.
        var head = IsMovingEntity ? EntityInfoComponent.FindOverHead(entity, ref _figure) : null;
        _isOverHead = head != null;
        _top = !IsMovingEntity && entity.Picture() is { } picture ? picture.AllBelow<Drawable>().Aggregate(Bounds.Empty, (all, part) => all.With(part.Bounds)).Max.Y : 0;
        if (head is { } place)
            _worldPosition = place;
        else if (IsMovingEntity && (entity.Renderer as MeshRenderModule)?.PrefabInstance is { } shown)
            _worldPosition = shown.Position;
        else
            _worldPosition = spatial.OccupiedCells.Count > 0 ? spatial.OccupiedCells.MiddleAt(0) : new Vector3(spatial.X + 0.5f, 0, -spatial.Y - 0.5f);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _doScale = true;
    }

    protected override Vector3 GetWorldPosition()
    {
        if (IsMovingEntity)
            RenewWorldPosition();
        return _worldPosition;
    }

    protected override Vector2 GetScreenSpaceOffset() =>
        (RuleUnits.Scaled(new Vector2(ManualOffsetX, (_isOverHead ? Dip : ManualOffsetY) + (RenderComponent.Alive()?.YOffset ?? 0))) * Zoom) - new Vector2(0, FindGap());

    // High over something low, it would point at what stands behind.
    private float FindGap()
    {
        if (_top <= 0 || ManualOffsetY <= Dip || CameraComponent?.mainCamera is not { } camera)
            return 0;
        var seen = (camera.WorldToViewport(_worldPosition with { Y = _top }).Y - camera.WorldToViewport(_worldPosition).Y) * CanvasSize.Y;
        return MathF.Max(0, (RuleUnits.Scaled(new Vector2(0, ManualOffsetY - Dip)).Y * Zoom) - seen);
    }
}
