using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;
using static Tuppets.Park.PathNetwork.PathGroups;

namespace Tuppets.Animals;

/// <summary>Builds animals and gives them room.</summary>
public class AnimalFactory(
    IInstanceManager instanceManager, IMessageBus messageBus, IBatchManager batchManager, ISoundManager soundManager)
    : GenericFactory<VOAnimalTemplate, VOAnimal>(messageBus, "animal", batchManager, soundManager)
{
    private const int MaxSearch = 100;
    private const int MaxStray = 2;

    protected override void AddModules(GameEntity entity, VOAnimalTemplate template, VOAnimal record, GameObjectDefinition definition)
    {
        base.AddModules(entity, template, record, definition);
        entity.AddModule(new AnimalDataProvider(entity, template, record));
        entity.AddModule(new PinModule(MessageBus, instanceManager));
        entity.AddModule(new GameEntityWobbleModule(EntityEffectValues.ANIMAL_WOBBLE_MAGNITUDE, EntityEffectValues.ANIMAL_WOBBLE_DURATION));
    }

    /// <summary>Those of one enclosure are all stored at the same cell.</summary>
    protected override void ModifyEntity(GameEntity entity, VOAnimal record)
    {
        if (record.InEnclosure)
        {
            var random = World.Current.Random;
            entity.Spatial.MoveTo(entity.Spatial.Cell.Translated(random.Next(-MaxStray, MaxStray + 1), random.Next(-MaxStray, MaxStray + 1), 0));
            return;
        }
        var paths = instanceManager.Current.PathNetwork;
        var cells = entity.Spatial.OccupiedCells;
        if (paths.IsBlocked(cells, UnassignedDudes) && paths.GetNextFreeCell(cells, UnassignedDudes, MaxSearch) is { } free)
        {
            entity.Spatial.MoveTo(free);
        }
    }
}
