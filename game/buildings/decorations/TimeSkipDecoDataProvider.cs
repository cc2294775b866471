using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Buildings;

/// <summary>A decoration that doesn't charge: a few times it lets a baby come sooner.</summary>
public class TimeSkipDecoDataProvider(GameEntity owner, VODecorationTemplate template, VODecoration data, IMessageBus messageBus)
    : DecorationDataProvider(owner, template, data, messageBus), IVisualStateProvider
{
    public override bool Collectable => Data.times_used < Template.MaxSkips;

    /// <summary>What every use grants.</summary>
    public VOReward Reward
    {
        get
        {
            if (Data.next_rewards is not { Count: > 0 })
                Data.next_rewards = Template.PossibleRewards is [var only] ? [only] : throw new InvalidOperationException("timeskip deco can't have more than one reward!");
            return Data.next_rewards[0];
        }
    }

    public override void CheckSparkle()
    {
    }

    public override bool EntityClicked(bool ownPark)
    {
        if (ownPark)
            MessageBus.Publish(new ShowIngameInfoMessage(this, typeof(TimeSkipDecoIngameInfo), Owner, true, null));
        return ownPark;
    }

    /// <summary>It shows how often it still helps.</summary>
    public virtual bool HasVisualState(string flag) => flag == $"skips_left_{Template.MaxSkips - Data.times_used}";
}
