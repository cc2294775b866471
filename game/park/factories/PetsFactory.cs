/*
 * Fills in what a pet's record lacks, gives its entity the module that ties it to the record, and
 * then lets it look for room in the park on show.
 */
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;
using static Tuppets.Park.PathNetwork.PathGroups;

namespace Tuppets.Park;

/// <summary>Builds pets. One that was given to the player has no place yet and looks for one.</summary>
public class PetsFactory(IMessageBus messageBus, IBatchManager batchManager, ISoundManager soundManager)
    : GenericFactory<VOPetsTemplate, VOPets>(messageBus, "Pets", batchManager, soundManager)
{
    private static readonly Cell _middle = Cell.GetCell(106, 106, 0);

    private static IInstanceManager Parks => ServiceLocator.Get<IInstanceManager>();

    protected override void ModifyData(VOPetsTemplate template, VOPets record)
    {
        record.id ??= MongoId.CreateNew();
        if (string.IsNullOrEmpty(record.pets_id))
            record.pets_id = template.id;
        // Row 0 counts as no place, whatever the column says; other rows are kept as they are.
        if (record.cell_y == 0)
        {
            // The start comes from the park on show, or is cell (106, 106) when it has none free;
            // the free cell itself is then sought in the player's own park.
            var cell = Parks.Current.PathNetwork.GetRandomFreeCell(UnassignedDudes) ?? _middle;
            cell = Parks.Own.PathNetwork.GetNextFreeCell(cell, UnassignedDudes);
            (record.cell_x, record.cell_y) = (cell.X, cell.Y);
        }
    }

    protected override void AddModules(GameEntity entity, VOPetsTemplate template, VOPets record, GameObjectDefinition definition)
    {
        base.AddModules(entity, template, record, definition);
        entity.AddModule(new PetsDataProvider(entity, template, record, MessageBus));
    }

    protected override void ModifyEntity(GameEntity entity, VOPets record) => entity.FindRoom(Parks.Current.PathNetwork);
}
