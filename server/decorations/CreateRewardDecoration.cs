/*
 * Creates a decoration that is earned through EarnReward.
 */
namespace Tuppets.Server.Decorations;

public sealed class CreateRewardDecoration : CreateDecoration
{
    protected override void Earn() => EarnReward("Decoration", "decoration_id");
}
