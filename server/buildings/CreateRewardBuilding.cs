/*
 * Replaces the earning step of building creation with EarnReward, keyed by building_id.
 */
namespace Tuppets.Server.Buildings;

public sealed class CreateRewardBuilding : CreateBuilding
{
    protected override void Earn() => EarnReward("Building", "building_id");
}
