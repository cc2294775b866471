using System.Collections;
using Engine;

namespace Tuppets.View;

/// <summary>Takes its object away when its particles are over. Those that still live may end first.</summary>
public class ParticleSystemAutoDestroy : Component
{
    public Action? onDestroy;

    protected override void Start() => StartRoutine(End(Object.AllBelow<Particles>()));

    protected override void OnDestroyed() => onDestroy?.Invoke();

    private IEnumerator End(List<Particles> all)
    {
        if (all.Count > 0)
        {
            yield return Wait.Seconds(all[0].Duration);
            all[0].Stop();
            yield return Wait.Until(() => !all.Exists(particles => particles.IsPlaying));
        }
        Object.Destroy();
    }
}
