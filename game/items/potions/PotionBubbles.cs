using System.Numerics;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Items;

/// <summary>The lasting sign of a potion that makes more of a job.</summary>
public sealed class PotionBubbles
{
    private static readonly Vector3 _offset = new(0, -0.5f, -0.5f);
    private static readonly Vector3 _size = new(5, 1, 5);

    private ParticleVisualEffect? _effect;
    private Vector3 _place;

    public static ParticleVisualEffect Over(GameEntity entity, string effect) => new(PlaceOf(entity), _size, effect, null);

    /// <param name="potionIds">Those that were used on the job.</param>
    public void Follow(GameEntity entity, List<string>? potionIds)
    {
        // A workshop can be carried elsewhere while it works.
        if (_effect != null && (potionIds is not { Count: > 0 } || PlaceOf(entity) != _place || _effect.HasEnded))
        {
            _effect.Remove();
            _effect = null;
        }
        if (_effect != null || potionIds?.SelectMany(PotionRules.EffectsOf).Any(effect => effect.Type == PotionEffectType.Output) != true)
            return;
        // They go with the object that they are over, also when a session ends or a neighbour's park comes into view.
        if ((entity.Renderer as MeshRenderModule)?.PrefabInstance?.GetAbove<GameEntityComponent>() is not { } shown)
            return;
        _place = PlaceOf(entity);
        _effect = new ParticleVisualEffect(_place, _size, "PotionsEffectLooping", shown.Object);
        ServiceLocator.Get<IMessageBus>().Publish(new EffectMessage(this, _effect));
    }

    private static Vector3 PlaceOf(GameEntity entity) => entity.Spatial.OccupiedCells.MiddleAt(0) + _offset;
}
