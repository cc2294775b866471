/*
 * Pins down how a GameEntity finds, notifies and disposes its modules. xUnit builds a new instance
 * for each test, so the entity and the log start empty. The nested Module writes every call it
 * receives into that log, which lets a test compare both the calls and their order as plain text.
 * The last test is about GameEntityType, which is looked up by its text.
 */
namespace Tuppets.Core.Tests;

public class GameEntityTests
{
    private readonly List<string> _log = [];
    private readonly GameEntity _entity = new();

    [Fact]
    public void Finds_modules_by_class_and_interface_in_order()
    {
        var first = new Module("1", _log);
        var second = new Module("2", _log);
        // A module may be any object: this string implements no module interface, yet it is found
        // by type and outlives the removal of the Module instances.
        _entity.AddModule("text");
        _entity.AddModule(first);
        _entity.AddModule(second);
        Assert.Same(_entity, first.Owner);
        Assert.Same(first, _entity.GetModule<IGameEntityStateListener>());
        Assert.Equal([first, second], _entity.GetModules<Module>());
        Assert.True(_entity.HasModule(first.GetType()) && _entity.HasModule<string>());
        Assert.False(_entity.HasModule<CellSet>());
        Assert.Null(_entity.GetModule<CellSet>());

        // Removal works by type, disposes in the order of adding and clears Owner.
        _entity.RemoveModules<Module>();
        Assert.Equal(["1 disposed", "2 disposed"], _log);
        Assert.Null(first.Owner);
        Assert.Equal(["text"], _entity.GetModules<object>());
    }

    [Fact]
    public void Tells_listeners_of_every_write()
    {
        var module = new Module("1", _log);
        _entity.AddModule(module);
        // Adding the same module again is not ignored, so each write below is logged twice.
        _entity.AddModule(module);
        _entity.CurrentState = GameEntityState.Default;
        // Writing an equal state still notifies, hence the Default>Default entries.
        _entity.CurrentState = GameEntityState.Default;
        // Listeners hear of a null manager too, and the getter still returns an object that can be
        // queried.
        _entity.EntityManager = null!;
        Assert.Equal(["1 Undefined>Default", "1 Undefined>Default", "1 Default>Default", "1 Default>Default", "1 manager", "1 manager"], _log);
        Assert.Empty(_entity.EntityManager.GetEntities());
    }

    [Fact]
    public void Disposes_its_modules_once()
    {
        _entity.AddModule(new Module("1", _log));
        _entity.AddModule(new Module("2", _log));
        _entity.Spatial = new SpatialModule(_entity);
        _entity.Dispose();
        _entity.Dispose();
        Assert.Equal(["1 disposed", "2 disposed"], _log);
        Assert.Empty(_entity.GetModules<object>());
        Assert.Null(_entity.Spatial);
        Assert.Null(_entity.EntityManager.GetGroundEntity(Cell.Empty));
    }

    [Fact]
    public void Types_are_created_once_and_found_by_text()
    {
        // The constructor registers the text beyond this instance, so no other test may create the
        // same one.
        var type = new GameEntityType("test huts");
        Assert.Same(type, (GameEntityType)"test huts");
        Assert.Equal("GameEntityType test huts already exists!",
            Assert.Throws<InvalidOperationException>(() => new GameEntityType("test huts")).Message);
        Assert.Equal("Cannot cast tents to GameEntityType!",
            Assert.Throws<InvalidCastException>(() => (GameEntityType)"tents").Message);
    }

    private sealed class Module(string name, List<string> log)
        : IGameEntityModule, IGameEntityStateListener, IGameEntityManagerListener, IDisposable
    {
        public GameEntity Owner { get; set; } = null!;

        public void OnEntityStateChanged(GameEntityState oldState, GameEntityState newState) => log.Add($"{name} {oldState}>{newState}");

        public void OnNewEntityManager(IEntityManager oldValue) => log.Add($"{name} manager");

        public void Dispose() => log.Add($"{name} disposed");
    }
}
