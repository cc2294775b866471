/*
 * Remembers the energy before and after its latest change, and when a reward of energy is granted,
 * tells how much of the promised amount that change fell short of.
 */
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Tools;

/// <summary>Tells which presents of mana found the bar too full.</summary>
internal sealed class LostPresents
{
    private float _before, _after;

    public LostPresents(PlayedGame game, Action<string, float> tell)
    {
        var bus = game.Get<IMessageBus>();
        _after = game.Get<IEnergyProvider>().EnergyInfo.Energy;
        _ = bus.Subscribe<EnergyChangedMessage>(change => (_before, _after) = (_after, change.EnergyInfo.Energy));
        _ = bus.Subscribe<RewardGrantedMessage>(present =>
        {
            // Relies on the change being heard before the reward. From 95 to 100 with a present of
            // 20, 5 arrived and 15 are told as lost.
            if (present.Reward.Type == RewardType.Energy && present.Reward.Number("amount") - (_after - _before) is > 0.5f and var lost)
                tell($"{lost:0} of {present.Reward.Number("amount")} mana", lost);
        });
    }
}
