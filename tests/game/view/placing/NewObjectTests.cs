/*
 * Checks how an object that the player has just received is placed for the first time with a
 * ConstructionPlacementInputMode. The test class acts as the construction manager itself: the mode
 * calls CreateConstructionForFree, which adds a plain 2x2 building to the PlacingPark, and the
 * other members give nothing back or throw. The tests then look at where the building starts, who
 * is told when it is confirmed or cancelled, and what happens to an animal underneath.
 */
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View.Tests;

/// <summary>Rewards and other new things that look for their first place.</summary>
public sealed class NewObjectTests : IDisposable, IConstructionManager
{
    private readonly PlacingPark _park = new();

    public void Dispose() => _park.Dispose();

    public IEnumerable<IConstructionPlan> ConstructionPlans => [];

    public VOConstructionPlan? GetPlan(string planId) => null;

    public GameEntity? ConstructionFinished(ConstructionDataProvider constructionDataProvider) => throw new NotSupportedException();

    void IConstructionManager.StartConstruction(ConstructionDataProvider construction, bool showResourceEffect) => throw new NotSupportedException();

    public IEnumerable<Items.ProductCount> GetMissingProducts(VOConstruction construction) => [];

    public GameEntity CreateConstructionForFree(string templateId, Cell origin) => _park.AddBuilding(origin.X, origin.Y, 2, 2, templateId);

    /// <summary>
    /// The new building is 2x2 and the view's middle is 100,100. In the third case 99,101 would be
    /// free and nearer, but places straight along a row or column come first: 98,100 is 2 away,
    /// while to the right the first is 103,100. In the last case 99,101 and 97,100 block the left
    /// side, and 100,102 is taken.
    /// </summary>
    [Theory]
    [InlineData("", 100, 100)]
    [InlineData("100,100", 101, 100)]
    [InlineData("100,100 101,101 102,100", 98, 100)]
    [InlineData("100,100 101,101 102,100 99,101 103,100 97,100", 100, 102)]
    public void It_starts_in_the_middle_of_the_view_or_where_the_nearest_room_is(string occupied, int x, int y)
    {
        foreach (var cell in occupied.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(text => text.Split(',')))
            _park.AddBuilding(int.Parse(cell[0]), int.Parse(cell[1]), 1, 1, "old" + cell[0]);
        var mode = new ConstructionPlacementInputMode(this, "new", true, false);
        _park.Hand.Input.StartInputMode(mode);
        Assert.Equal(Cell.GetCell(x, y, 0), mode.Entity.Spatial.Cell);
    }

    [Fact]
    public void Where_nothing_is_free_straight_ahead_it_starts_beside_that()
    {
        // The two bars form a cross through the middle and block a 2x2 object straight ahead for
        // at least 29 cells each way, so the diagonal neighbour wins over the far ends.
        _park.AddBuilding(70, 100, 60, 1, "row");
        _park.AddBuilding(100, 70, 1, 60, "column");
        var mode = new ConstructionPlacementInputMode(this, "new", true, false);
        _park.Hand.Input.StartInputMode(mode);
        Assert.Equal(Cell.GetCell(101, 101, 0), mode.Entity.Spatial.Cell);
    }

    [Fact]
    public void Whoever_gave_it_hears_what_became_of_it()
    {
        var built = _park.Hand.Listen<GameEntityBuiltMessage>();
        var told = new List<object?>();
        // The callbacks are set after the mode has started, as they are needed when it ends.
        GameEntity Start()
        {
            var mode = new ConstructionPlacementInputMode(this, "new", true, false);
            _park.Hand.Input.StartInputMode(mode);
            (mode.OnSubmit, mode.OnDecline) = (told.Add, () => told.Add("no"));
            return mode.Entity;
        }
        var placed = Start();
        _park.Click(_park.Buttons.ConfirmButton);
        var given = Start();
        _park.Click(_park.Buttons.CancelButton);
        Assert.Equal([placed, "no"], told);
        Assert.Same(placed, built.Single().GameEntity);
        // A declined object is taken out of the park again and loses its Spatial.
        Assert.Equal([placed], _park.Hand.Own.Own.EntityManager.GetEntities());
        Assert.Null(given.Spatial);
    }

    [Fact]
    public void Animals_step_aside_for_it()
    {
        var hare = _park.Hand.Add(101, 101, 1, 1, entity =>
            entity.AddModule(new Animals.AnimalDataProvider(entity, new Animals.VOAnimalTemplate(), new Animals.VOAnimal(), ServiceLocator.Get<IMessageBus>())));
        var hut = _park.AddBuilding(95, 100, 2, 2);
        // The hut is moved over the hare directly, without an input mode, so it is PlacementCommit
        // that has to move the animal. Where the hare goes is left open.
        hut.Spatial.MoveTo(Cell.GetCell(100, 100, 0));
        hut.CurrentState = GameEntityState.Default;
        hut.GetModule<IPlacableModule>()!.PlacementCommit();
        Assert.False(hut.Spatial.Occupies(hare.Spatial.Cell));
    }
}
