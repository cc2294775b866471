/*
 * Spends one use of a decoration to shorten work at a target entity. It grants the reward, counts
 * the use, and then announces the dust effect, the changed state and the use itself.
 */
using System.Numerics;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.View;

namespace Tuppets.Buildings;

/// <summary>Spends one use of a decoration on a home.</summary>
public class CollectTimeSkipDecorationRewardCommand(TimeSkipDecoDataProvider decoration, GameEntity target) : AbstractCommand
{
    private static readonly Vector3 _dustOffset = new(0.5f, -0.5f, -0.5f);

    public override string CommandName => "collectDecorationTimeSkipReward";

    protected override void ExecuteCommand()
    {
        // The target must have an ITimeSkipable module; the exclamation mark checks nothing at run
        // time.
        ServiceLocator.Get<IRewardManager>().GrantTimeSkipReward(decoration.Reward, target.GetModule<ITimeSkipable>()!);
        // Counted before the state message, because HasVisualState depends on it: with MaxSkips 3,
        // the first use moves the flag from skips_left_3 to skips_left_2.
        decoration.Data.times_used++;
        var place = decoration.Owner.Spatial.OccupiedCells.MiddleAt(0) + _dustOffset;
        MessageBus.Publish(new EffectMessage(this, new ParticleVisualEffect(place, Vector3.One, "DustEffect", null)));
        MessageBus.Publish(new EntityStateChangedMessage(this, decoration.Owner));
        MessageBus.Publish(new TimeskipUsedMessage(this, decoration));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", decoration.Id);
        data.Add("target_instance_id", target.GetModule<ParkObjectDataProvider>()!.Id);
    }
}

/// <summary>
/// Published last, so times_used already includes this use when a listener reads it.
/// </summary>
public class TimeskipUsedMessage(object sender, TimeSkipDecoDataProvider deco) : MessageBase(sender)
{
    public TimeSkipDecoDataProvider Deco { get; } = deco;
}
