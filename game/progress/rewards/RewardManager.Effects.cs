/*
 * Sends the icons of rewards flying across the interface. Both overloads end in the one for
 * VOReward, which leaves out premium rewards and passes the others to RewardFlight.Start.
 */
using System.Numerics;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Progress;

// What was won in the park flies to where it is counted.
public partial class RewardManager
{
    private static readonly Vector3 _middle = new(0.5f, 0, 0.5f);

    /// <summary>
    /// Entries that are not a VOReward are dropped without an effect.
    /// </summary>
    public virtual void ShowRewards(List<IReward> templateRewards, GameEntity? entity, bool showEffectImmediately) =>
        ShowRewards(templateRewards.OfType<VOReward>().ToList(), entity, showEffectImmediately);

    public virtual void ShowRewards(List<VOReward> templateRewards, GameEntity? entity, bool showEffectImmediately)
    {
        foreach (var reward in templateRewards.Where(reward => reward.Type != RewardType.Premium))
        {
            // Without an entity there is no cell to project, so _middle is used.
            var from = entity == null ? _middle : new Vector3(WorldGUIUtils.Cell2UIPosition(entity.Spatial.Cell, WorldGUIUtils.PinCanvas), 0);
            RewardFlight.Start(_bus, reward, from, showEffectImmediately);
        }
    }
}
