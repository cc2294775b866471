/*
 * Builds a tooltip from the description and icon of the reward it holds when asked; without a
 * reward there is none.
 */
using Engine;
using Tuppets.Tutorial;

namespace Tuppets.Progress;

public class RewardTooltipTrigger : BaseToolTipTrigger
{
    public RewardTooltipTrigger()
    {
        HideOnMouseExit = false;
    }

    [NotCopied]
    public IReward? Reward { get; set; }

    public override IToolTipConfig? CreateToolTipConfig() => Reward is null ? null : new ToolTipConfig(Reward.DescriptionTranslation, this, Reward.IconSprite);
}
