/*
 * Creates a site through EarnReward instead of the level and unlock checks.
 */
namespace Tuppets.Server.Construction;

public sealed class CreateRewardConstruction : CreateConstruction
{
    protected override void Earn() => EarnReward("Construction", "construction_id");
}
