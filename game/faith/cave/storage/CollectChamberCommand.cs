/*
 * Collects the charged reward of an object in a chamber, with one subclass for decorations and one
 * for event buildings. The base command gets the reward, its charge time and the chamber's owner;
 * the subclasses add the command name and the key under which the object's id is sent. Once the
 * action is done, the reward state also goes to a park object with the same id.
 */
using System.Numerics;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Faith;

/// <summary>Collects the present of something in the cave. It flies from the object's tile.</summary>
public abstract class CollectChamberCommand(IStorageChamberModule chamber, IStoredObject stored, int chargeTime, ChamberObjectViewModel viewModel, string idKey)
    : CollectChargedRewardCommand(stored.Reward, chargeTime, chamber.Owner)
{
    protected override Vector3 UiPosition => viewModel.Object.Position;

    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);

        // It may have been carried into the park meanwhile.
        foreach (var entity in ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntities())
        {
            // A record that is itself an IChargingReward takes the state directly, a building
            // takes it into its EventBuildingSlot, and one with neither is left alone.
            if (entity.GetModule<ParkObjectDataProvider>()?.Data is { } record && stored.Id.Equals(record.id))
                (record as IChargingReward ?? (record as VOBuilding)?.EventBuildingSlot)?.TakeOver(stored.Reward);
        }
    }

    protected override void ShowRewards(Vector3 uiPosition)
    {
        // next_rewards may be null, and then nothing flies.
        foreach (var reward in stored.Reward.next_rewards ?? [])
            RewardFlight.Start(MessageBus, reward, uiPosition, true);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("container_instance_id", chamber.Data.ContainerInstanceId);
        data.Add(idKey, stored.Id);
    }
}

/// <summary>
/// A decoration without a template counts with a charge time of 0.
/// </summary>
public class CollectDecoChamberCommand(DecoStorageChamberModule decoChamber, VOChamberDeco deco, ChamberObjectViewModel viewModel)
    : CollectChamberCommand(decoChamber, deco, deco.Template?.ChargeTime ?? 0, viewModel, "decoration_instance_id")
{
    public override string CommandName => "collectChamberDeco";
}

/// <summary>
/// The building needs rewards for its stage, since UpgradeReward throws without them and the
/// command is then not made.
/// </summary>
public class CollectEventChamberCommand(EventStorageChamberModule eventChamber, VOChamberBuilding building, ChamberObjectViewModel viewModel)
    : CollectChamberCommand(eventChamber, building, building.UpgradeReward.ChargeTime, viewModel, "building_instance_id")
{
    public override string CommandName => "collectChamberBuilding";
}
