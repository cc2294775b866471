using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Progress;

/// <summary>Listens for what the player builds and moves.</summary>
public abstract class BuildTaskTrigger : BaseTaskTrigger
{
    private readonly bool _atXpGainOnly;

    /// <param name="bus">Tells of buildings.</param>
    /// <param name="atXpGainOnly">True: moving something doesn't count.</param>
    protected BuildTaskTrigger(IMessageBus bus, bool atXpGainOnly)
    {
        _atXpGainOnly = atXpGainOnly;
        AddSubscription(bus.Subscribe<GameEntityBuiltMessage>(message => Check(message.GameEntity, true)));
        AddSubscription(bus.Subscribe<GameEntityMovedMessage>(message => Check(message.GameEntity, false)));
    }

    protected virtual bool CheckTrigger(GameEntity entity, bool built) => built || !_atXpGainOnly;

    private void Check(GameEntity entity, bool built)
    {
        if (CheckTrigger(entity, built))
            Trigger();
    }
}

public class BuildBuildingTypeTaskTrigger(IMessageBus bus, BuildingType buildingType, bool atXpGainOnly) : BuildTaskTrigger(bus, atXpGainOnly)
{
    protected override bool CheckTrigger(GameEntity entity, bool built) =>
        base.CheckTrigger(entity, built) && entity.GetModule<BuildingDataProvider>()?.BuildingType == buildingType;
}

public class BuildTypeTaskTrigger(IMessageBus bus, GameEntityType type) : BuildTaskTrigger(bus, false)
{
    protected override bool CheckTrigger(GameEntity entity, bool built) =>
        built && entity.GetModule<ParkObjectDataProvider>()?.GameEntityType == type;
}
