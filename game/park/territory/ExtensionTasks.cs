/*
 * Supplies the parts of the charge and extend tasks: progress, triggers and the action that points
 * to a building. Progress is worked out from the present state of the own park and not added up
 * from messages, while the action searches the park on screen.
 */
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.View;

namespace Tuppets.Park;

/// <summary>How many buildings of one kind are charged.</summary>
public class ChargedProgress(string templateId) : ITaskProgress
{
    /// <summary>
    /// With three buildings of the template and two of them charged this gives 2. Entities without
    /// a BuildingDataProvider do not count.
    /// </summary>
    public virtual float CalcProgress() => ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS)
        .Count(entity => entity.GetModule<BuildingDataProvider>() is { Data.charged: true } building && building.Template.id == templateId);

    public virtual float CalcStartCount() => 0;
}

/// <summary>Whether the ground is the player's, whatever park is on screen.</summary>
public class ExtensionProgress(string extensionId) : ITaskProgress
{
    /// <summary>
    /// Gives 1 or 0, and 0 as well while the park data is missing.
    /// </summary>
    public virtual float CalcProgress() =>
        ServiceLocator.Get<IInstanceManager>().Own.ParkManager.ParkData?.UnlockedExtensions.Contains(extensionId) == true ? 1 : 0;

    public virtual float CalcStartCount() => 0;
}

public class ChargedTrigger : BaseTaskTrigger
{
    public ChargedTrigger(IMessageBus bus)
    {
        AddSubscription(bus.Subscribe<BuildingChargedMessage>(_ => Trigger()));
        AddSubscription(bus.Subscribe<ParkMessage>(_ => Trigger()));
    }
}

public class ExtensionTrigger : BaseTaskTrigger
{
    public ExtensionTrigger(IMessageBus bus)
    {
        AddSubscription(bus.Subscribe<ParkExtendedMessage>(_ => Trigger()));
        AddSubscription(bus.Subscribe<ParkMessage>(_ => Trigger()));
    }
}

/// <summary>Shows the building that is to be charged, or the one that opens an extension.</summary>
public class ExtensionsTaskAction(IMessageBus bus, string id, bool isChargeTask) : ITaskAction
{
    public virtual void Do()
    {
        var buildings = ServiceLocator.Get<IInstanceManager>().Current.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS);
        // Nothing happens if no building matches, for instance when those of the template are all
        // charged.
        if (buildings.FirstOrDefault(IsMeant) is { } building)
            ViewLead.PointOut(building, this, bus);
    }

    /// <summary>
    /// A charge task passes over charged buildings, so it leads to one that still needs energy. An
    /// extend task goes by extension_id, whatever the charge.
    /// </summary>
    private bool IsMeant(GameEntity entity) => entity.GetModule<BuildingDataProvider>() is { } building
        && (isChargeTask ? building.Template.id == id && !building.Data.charged : building.Data.extension_id == id);
}
