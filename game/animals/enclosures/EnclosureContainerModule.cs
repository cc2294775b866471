/*
 * Keeps the list of animal entities in a pen and judges newcomers by space, number of roommates
 * and kind. FindReasons holds the rules: CanHost asks whether it yields anything, and
 * GetInvalidCells turns its reasons into blocked cells. AnimalFactory registers animals here as it
 * builds them. The ground half of the class uses the same list to move them along with the pen.
 */
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Animals;

/// <summary>Knows the animals of a pen and decides who may join them: one kind, as far as there is room.</summary>
public sealed partial class EnclosureContainerModule : IHostsEntities, IGameEntityModule, IDisposable
{
    private readonly List<GameEntity> _containedObjects = [];
    /// <summary>
    /// Cloned, so that later changes to the set passed in don't reach this pen. The mirrored set is
    /// worked out once, and ValidCells picks between the two.
    /// </summary>
    private readonly CellSet _innerCells;
    private readonly CellSet _flippedCells;
    private readonly EnclosureDataProvider _dataProvider;
    private readonly MessageSubscriptionToken _token;

    public EnclosureContainerModule(GameEntity entity, CellSet innerCells, EnclosureDataProvider data, IMessageBus bus)
    {
        (Owner, _innerCells, _flippedCells, _dataProvider) = (entity, innerCells.Clone(), innerCells.Flipped(), data);
        _token = bus.Subscribe<GameEntityMovedMessage>(OnMoveCommitted);
    }

    public GameEntity Owner { get; set; }

    /// <summary>Where its animals may be, counted from its anchor.</summary>
    public CellSet ValidCells => Owner.Spatial.Flipped ? _flippedCells : _innerCells;

    public int UsedSpace => GetAnimals().Sum(SpaceOf);

    public static bool AreSameSpecies(AnimalDataProvider one, AnimalDataProvider other) => one.Data.TemplateId == other.Data.TemplateId;

    public void RegisterContainedEntity(GameEntity entity)
    {
        // An entity listed twice would take up its space twice in UsedSpace.
        if (!_containedObjects.Contains(entity))
            _containedObjects.Add(entity);
    }

    public void RemoveContainedEntity(GameEntity entity) => _containedObjects.Remove(entity);

    public AnimalDataProvider? GetAnyAnimal() => GetContainedModules<AnimalDataProvider>().FirstOrDefault();

    public List<AnimalDataProvider> GetAnimals() => [.. GetContainedModules<AnimalDataProvider>()];

    public IEnumerable<T> GetContainedModules<T>()
        where T : class => _containedObjects.SelectMany(entity => entity.GetModules<T>());

    public bool CanHost(GameEntity entity) => !FindReasons(entity).Any();

    public IEnumerable<Cell> GetInvalidCells(GameEntity entity, out IEnumerable<NotPlacableReason> reasons)
    {
        // Collected into a list so that the rules run once, though the reasons are read both here
        // and by the caller. The entity is refused as a whole: either its full ground is invalid
        // or none of it.
        reasons = [.. FindReasons(entity)];
        return reasons.Any() ? [.. entity.Spatial.OccupiedCells] : [];
    }

    /// <summary>
    /// With Space 10 and 8 used, an animal needing 2 fits and one needing 3 doesn't. The count is
    /// compared before joining, so max_roommates of 3 lets a third in but no fourth. A kind without
    /// TameInfo is refused, since comparing with null gives false.
    /// </summary>
    public bool HasActualSpaceFor(GameEntity entity) => entity.GetModule<AnimalDataProvider>() is { } animal
        && UsedSpace + SpaceOf(animal) <= _dataProvider.Template.Space && _containedObjects.Count < animal.Template.TameInfo?.max_roommates;

    /// <summary>
    /// An empty pen takes any kind; the first animal then settles it for those that follow.
    /// </summary>
    public bool CanHostType(GameEntity entity) => entity.GetModule<AnimalDataProvider>() is { } animal && (GetAnyAnimal() is not { } first || AreSameSpecies(first, animal));

    public bool ShowRedArrowFor(GameEntity entity) => entity.HasModule<AnimalDataProvider>();

    public void Dispose() => _token.Dispose();

    private static int SpaceOf(AnimalDataProvider animal) => animal.Template.TameInfo?.required_space ?? 0;

    private IEnumerable<NotPlacableReason> FindReasons(GameEntity entity)
    {
        if (entity.GetModule<AnimalDataProvider>() is not { } animal)
        {
            yield return NotPlacableReason.NotAnAnimal;
            yield break;
        }
        // An animal already in the pen must not count as its own roommate or set the kind it is
        // compared with.
        var others = GetAnimals().FindAll(other => other != animal);
        // If the number of others is still below the limit, space is named as the cause. A kind
        // without TameInfo ends up with TooManyRoomMates, again because the comparison with null
        // is false.
        if (!HasActualSpaceFor(entity))
            yield return others.Count < animal.Template.TameInfo?.max_roommates ? NotPlacableReason.NotEnoughPlace : NotPlacableReason.TooManyRoomMates;
        // The first stands for the rest, as a pen holds one kind. This can come in addition to a
        // reason about room.
        if (others is [var first, ..] && !AreSameSpecies(first, animal))
            yield return NotPlacableReason.WrongSpecies;
    }
}
