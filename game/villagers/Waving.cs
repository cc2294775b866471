/*
 * Each LoadingScreenHiddenMessage starts a routine that picks up to four gathering villagers and
 * lets them wave one after another. The subscription lasts from Awake until OnDestroyed.
 */
using System.Collections;
using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>When the park comes into view, a few of those at the fire wave at the player. An activity greets with its animation "ACTIVITY_wave", if it has one.</summary>
public class Waving : Component
{
    private const int MostGreeters = 4;
    private const float Pause = 0.45f;
    private const float Fade = 0.25f;

    private MessageSubscriptionToken? _subscription;
    private Routine? _waving;

    protected override void Awake() => _subscription = ServiceLocator.Get<IMessageBus>().Subscribe<LoadingScreenHiddenMessage>(_ =>
    {
        // A round still running is stopped first, so two never overlap.
        _waving?.Stop();
        _waving = StartRoutine(WaveOneByOne());
    });

    protected override void OnDestroyed() => _subscription?.Dispose();

    private static IEnumerator WaveOneByOne()
    {
        var villagers = ServiceLocator.Get<IInstanceManager>().Current.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.EMPLOYEES);
        // ToArray fixes the choice before the first pause, so the routine doesn't walk a live
        // collection between frames.
        foreach (var agent in villagers.Select(villager => villager.GetModule<AgentModule>()).Where(IsGathering).Take(MostGreeters).ToArray())
        {
            yield return Wait.Seconds(Pause);
            // Asked again because the villager may have left during the pause. The "is var" parts
            // only name values.
            if (IsGathering(agent) && (agent!.Controller as HumanActorController).Alive() is { } figure
                && figure.GetAutoAnimationController() is var graph && graph.CurrentActivity + "_wave" is var wave && graph.HasAnimation(wave))
            {
                figure.PlayAnimation(wave, null, Fade);
            }
        }
    }

    private static bool IsGathering(AgentModule? agent) => agent?.CurrentJobIsOfType<GatheringJob>() == true;
}
