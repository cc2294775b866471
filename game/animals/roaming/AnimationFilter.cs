using System.Numerics;
using Engine;
using Hollbek.Animations;
using Hollbek.Animations.Config;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Animals;

/// <summary>
/// Lets a creature roam: it gets about by the steps of its clips alone, so of those that it could play next only the ones
/// are left that end on free ground. Its place on the grid goes ahead of what is seen.
/// </summary>
public abstract class AnimationFilter(PathNetwork pathNetwork) : IAutoAnimationFilter
{
    private static readonly Vector3 _gridOffset = new(0.5f, 0, -0.5f);

    private string _previous = "";

    protected abstract GameEntity? Owner { get; }

    protected abstract PathNetwork.PathGroups UsableGround { get; }

    protected abstract string Id { get; }

    protected abstract string LogTag { get; }

    protected virtual bool KeepsToCells => true;

    public static bool IsRotatingLeft(AutoAnimationAnimConfig animation) => animation.Name.EndsWith("Left", StringComparison.Ordinal);

    public static bool IsRotatingRight(AutoAnimationAnimConfig animation) => animation.Name.EndsWith("Right", StringComparison.Ordinal);

    public static bool IsRotatingLeftOrRight(AutoAnimationAnimConfig animation) => IsRotatingLeft(animation) || IsRotatingRight(animation);

    /// <summary>How far an animation leads on the grid. Each letter is a cell: forwards, back, to the right or to the left.</summary>
    public static (int X, int Y)? GetPositionOffset(string? directions, (int X, int Y) forward)
    {
        if (string.IsNullOrEmpty(directions))
            return null;
        var (offset, step) = ((X: 0, Y: 0), forward);
        foreach (var letter in directions)
        {
            step = letter switch
            {
                'f' => forward,
                'b' => (-forward.X, -forward.Y),
                'r' => (-forward.Y, forward.X),
                'l' => (forward.Y, -forward.X),
                _ => step,
            };
            offset = (offset.X + step.X, offset.Y + step.Y);
        }
        return offset;
    }

    public AutoAnimationAnimConfig? FilterAnimations(IEnumerable<AutoAnimationAnimConfig> animations, Vector3 forwardDir)
    {
        if (Owner?.Renderer is not MeshRenderModule { PrefabInstance: { } instance })
            return null;
        var forward = ((int)MathF.Round(forwardDir.X), -(int)MathF.Round(forwardDir.Z));
        var candidates = animations.Where(animation => IsCandidate(animation, forward)).ToArray();
        World.Current.Random.Shuffle(candidates);
        var draw = World.Current.Random.NextSingle() * candidates.Sum(ChanceOf);
        foreach (var animation in candidates)
        {
            draw -= ChanceOf(animation);
            if (draw <= 0)
            {
                if (KeepsToCells)
                    UpdateEntityPosition(instance, animation, forward);
                _previous = animation.Name;
                return animation;
            }
        }
        return null;
    }

    /// <summary>The cell on which it stands with its feet, seen from the side to which it looks.</summary>
    public (int X, int Y) CalcPivot((int X, int Y) direction)
    {
        var cells = Owner!.Spatial.OccupiedCells.Bounds;
        return direction switch
        {
            { Y: < 0 } => (cells.X, cells.Y),
            { Y: > 0 } => (cells.X2 - 1, cells.Y2 - 1),
            { X: > 0 } => (cells.X2 - 1, cells.Y),
            { X: < 0 } => (cells.X, cells.Y2 - 1),
            _ => (0, 0),
        };
    }

    public bool AnimPossible(AutoAnimationAnimConfig animation, (int X, int Y) forward)
    {
        if (ChanceOf(animation) == 0 || animation.Properties.GetProperty(AutoAnimationPropertyCollection.SpecialAnimation, false))
            return false;
        var bounds = Owner!.Spatial.OccupiedCells.Bounds;
        var ground = bounds.Translated(0, 0, 0);
        if (IsRotatingLeftOrRight(animation))
        {
            var (x, y) = CalcPivot(forward);
            ground.RotateAround90(new Point2D(x, y), TurnOf(animation));
        }
        // All of a straight way counts: a run must not leap over water or rock to a spot where no villager can follow.
        var way = DirectionOf(animation);
        for (var steps = IsRotatingLeftOrRight(animation) ? way.Length : Math.Min(1, way.Length); steps <= way.Length; steps++)
        {
            var (stepX, stepY) = GetPositionOffset(way[..steps], forward) ?? (0, 0);
            if (View.FreeGround.Any(ground.Translated(stepX, stepY, 0), cell => !MayEnter(cell)))
                return false;
        }
        return true;
    }

    protected virtual bool IsCandidate(AutoAnimationAnimConfig animation, (int X, int Y) forward) => AnimPossible(animation, forward);

    protected virtual bool MayEnter(Cell cell) => !pathNetwork.IsCellBlocked(cell, UsableGround) && !pathNetwork.IsCellHidden(cell);

    private static float ChanceOf(AutoAnimationAnimConfig animation) => animation.Properties.GetProperty(AutoAnimationPropertyCollection.Chance, 0f);

    private static string DirectionOf(AutoAnimationAnimConfig animation) => animation.Properties.GetProperty(AutoAnimationPropertyCollection.Direction, "");

    private static int TurnOf(AutoAnimationAnimConfig animation) => IsRotatingLeft(animation) ? -90 : 90;

    /// <summary>Puts what is seen exactly on its cell, and the entity where the animation will end.</summary>
    private void UpdateEntityPosition(SceneObject instance, AutoAnimationAnimConfig animation, (int X, int Y) forward)
    {
        var pivot = CalcPivot(forward);
        var place = new Vector3(pivot.X, 0, -pivot.Y) + _gridOffset;
        var difference = instance.Position - place;
        if (difference.X != 0 || difference.Z != 0)
        {
            if (_previous.Length > 0 && (MathF.Abs(difference.X) >= 1 || MathF.Abs(difference.Z) >= 1))
                Logger.Log(FormattableString.Invariant(
                    $"[{LogTag}] {instance.Id}.{Id}.{_previous} -> {animation.Name} diffx:{difference.X} diffy:{-difference.Z} check direction property!"), LogLevel.Warning);
            instance.Position = place;
        }
        instance.Rotation = Angles.Turned(forward.X != 0 ? 90 * forward.X : forward.Y > 0 ? 180 : 0);
        var spatial = Owner!.Spatial;
        if (IsRotatingLeftOrRight(animation))
            spatial.RotateAround(pivot.X, pivot.Y, TurnOf(animation));
        if (GetPositionOffset(DirectionOf(animation), forward) is { } way)
            spatial.Move(way.X, way.Y, 0);
    }
}
