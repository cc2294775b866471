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

    /// <param name="potionIds">Those that were used on the job.</param>
    public void Follow(GameEntity entity, List<string>? potionIds)
    {
        if (potionIds is not { Count: > 0 })
        {
            _effect?.Remove();
            _effect = null;
        }
        else if (_effect == null && potionIds.SelectMany(PotionRules.EffectsOf).Any(effect => effect.Type == PotionEffectType.Output))
        {
            _effect = new ParticleVisualEffect(entity.Spatial.OccupiedCells.MiddleAt(0) + _offset, _size, "PotionsEffectLooping", null);
            ServiceLocator.Get<IMessageBus>().Publish(new EffectMessage(this, _effect));
        }
    }
}
