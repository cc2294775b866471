using System.Numerics;
using Engine;
using Hollbek.Animations;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Animals;

/// <summary>What animals and pets have in common. Their picture walks by its clips, behind their place on the grid.</summary>
public static class Creature
{
    public const string Roams = "default";

    private const int MaxSearch = 100;
    private const float PopSeconds = 0.35f;

    /// <summary>Any lower, and the ground cuts the clouds off.</summary>
    private static readonly Vector3 _puffHeight = new(0, 0.45f, 0);

    public static SceneObject? Picture(this GameEntity? creature) => (creature?.Renderer as MeshRenderModule)?.PrefabInstance;

    /// <summary>Where it is seen on the ground.</summary>
    public static Vector3 SeenAt(this GameEntity creature) => creature.Picture()?.Position ?? creature.Spatial.OccupiedCells.MiddleAt(0);

    /// <summary>The middle of its body, if it is seen.</summary>
    public static SceneObject? Body(this GameEntity? creature) => creature.Picture()?.FindBelow("center_bone");

    /// <param name="state">None: it is simply there.</param>
    public static void ShowState(this GameEntity creature, string? state)
    {
        var look = creature.Renderer ?? throw new InvalidOperationException("RendererModule missing!!!");
        if (look.State != state)
            look.State = state!;
    }

    /// <param name="warning">For a picture that can't move.</param>
    public static void ShowActivity(this GameEntity creature, string activity, string warning)
    {
        creature.ShowState(null);
        // To be told what it does already would hurry it through the walk that it is on.
        if (creature.Picture() is not { } picture || picture.GetBelow<AutoAnimationController>()?.CurrentActivity == activity)
            return;
        if (creature.GetModule<AnimationModule>() is { } animation)
            animation.SetActivity(activity, null);
        else
            Logger.Log(warning, LogLevel.Warning);
    }

    /// <summary>Ends its walk where it is seen.</summary>
    public static void Halt(this GameEntity creature)
    {
        if (creature.Picture() is not { } picture)
            return;
        picture.GetBelow<SimpleMecanimAnimationPlayer>()?.Cut();
        var (seen, ground) = (WalkingGround.CellAt(picture.Position), creature.Spatial.OccupiedCells.Bounds);
        creature.Spatial.Move(seen.X - Math.Clamp(seen.X, ground.X, ground.X2 - 1), seen.Y - Math.Clamp(seen.Y, ground.Y, ground.Y2 - 1), 0);
    }

    /// <summary>Takes it and its picture to a cell, whatever it was doing.</summary>
    public static void PutAt(this GameEntity creature, Cell cell)
    {
        creature.Spatial.MoveTo(cell);
        if (creature.Picture() is not { } picture)
            return;
        picture.GetBelow<SimpleMecanimAnimationPlayer>()?.Cut();
        // A large one stands on its first cell only when it looks north.
        if (creature.Spatial.OccupiedCells.Bounds.Width > 1)
            picture.Rotation = Quaternion.Identity;
        else
            picture.Rotation = Angles.Turned(MathF.Round(Angles.TurnOf(picture.Rotation) / 90) * 90);
        ((MeshRenderModule)creature.Renderer).Refresh();
    }

    /// <summary>Puts one that stands in something, or where nobody sees it, on the nearest open ground, if there is any.</summary>
    public static void FindRoom(this GameEntity creature, PathNetwork paths)
    {
        var place = creature.Spatial.OccupiedCells.Bounds;
        bool IsTaken(Rectangle2D spot) => FreeGround.Any(spot, cell => paths.IsCellBlocked(cell, PathNetwork.PathGroups.UnassignedDudes) || paths.IsCellHidden(cell));
        if (IsTaken(place) && FreeGround.Find(place, MaxSearch, IsTaken) is { } free)
            creature.PutAt(free);
    }

    /// <summary>For one that wasn't there a moment ago.</summary>
    public static void PopUp(this GameEntity creature)
    {
        if (creature.Picture() is not { } picture)
            return;
        picture.LocalScale = new Vector3(0.2f);
        picture.ScaleTo(Vector3.One, PopSeconds, Ease.OutBack);
    }

    /// <summary>A cloud of dust, in which it may come or go.</summary>
    public static void Puff(this GameEntity creature) =>
        ServiceLocator.Get<IMessageBus>().Publish(new EffectMessage(creature, new ParticleVisualEffect(creature.SeenAt(), _puffHeight, "CreaturePuffEffect", null)));
}
