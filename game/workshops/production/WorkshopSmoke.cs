using System.Numerics;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Workshops;

/// <summary>Tells from afar that somebody is at work in a workshop.</summary>
internal sealed class WorkshopSmoke
{
    private const float Height = 1.2f;

    private ParticleVisualEffect? _effect;

    public void Follow(GameEntity workshop, bool isWorking)
    {
        if (!isWorking)
        {
            _effect?.Remove();
            _effect = null;
        }
        else if (_effect == null)
        {
            _effect = new ParticleVisualEffect(workshop.Spatial.OccupiedCells.MiddleAt(Height), Vector3.Zero, "WorkshopSmokeEffect", null);
            ServiceLocator.Get<IMessageBus>().Publish(new EffectMessage(this, _effect));
        }
    }
}
