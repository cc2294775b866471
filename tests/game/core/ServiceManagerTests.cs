/*
 * Exercises ServiceManager with small nested types that depend on one another: Kitchen needs an
 * oven, Choosy offers several constructors, Hen and Egg form a circle and Wish has properties to
 * fill. The Activated event adds each object to _activated as it is built, so tests can check what
 * was built and in which order. Nothing is built by registering; that happens on GetService,
 * BuildInstance or LoadServices.
 */
namespace Tuppets.Core.Tests;

public class ServiceManagerTests
{
    private readonly ServiceManager _services = new();
    private readonly List<object> _activated = [];

    public ServiceManagerTests() => _services.Activated += _activated.Add;

    [Fact]
    public void Builds_singletons_once_with_their_dependencies_first()
    {
        _services.RegisterSingleton<Kitchen, Kitchen>();
        _services.RegisterSingleton<IOven, Oven>();
        _services.RegisterPerRequest<Loaf, Loaf>();
        _services.RegisterAlias<IHot, IOven>();

        _services.LoadServices();

        // The kitchen was registered first but needs an IOven, so the oven is finished before it.
        // The alias builds nothing of its own, and LoadServices also builds one Loaf although it
        // is made per request.
        Assert.Equal([typeof(Oven), typeof(Kitchen), typeof(Loaf)], _activated.Select(built => built.GetType()));
        var kitchen = _services.GetService<Kitchen>();
        Assert.Same(_services.GetService<IOven>(), kitchen.Oven);
        Assert.Same(kitchen.Oven, _services.GetService<IHot>());
        // No service is registered for string, so the constructor gets null for that parameter
        // instead of failing.
        Assert.Null(kitchen.Name);
        Assert.NotSame(_services.GetService<Loaf>(), _services.GetService<Loaf>());
    }

    [Fact]
    public void The_first_declared_of_the_longest_constructors_is_used()
    {
        _services.RegisterSingleton<IOven, Oven>();
        // Two constructors take two parameters, and the one declared first wins, so reordering
        // them in Choosy would break this. The text is null and adds nothing to the string.
        Assert.Equal("oven and text", _services.BuildInstance<Choosy>().Chosen);
    }

    [Fact]
    public void Keys_are_matched_and_an_unkeyed_entry_is_preferred()
    {
        var keyed = new Oven();
        var plain = new Oven();
        _services.RegisterInstance<IOven>("big", keyed);
        // A request without a key accepts the keyed entry, while the wrong key "small" finds
        // nothing.
        Assert.Same(keyed, _services.GetService<IOven>());
        Assert.Null(_services.GetService<IOven>("small"));
        Assert.True(_services.HasService("big"));
        Assert.False(_services.HasService<IHot>());

        // Without an unkeyed entry the keyed one is replaced.
        _services.RegisterInstance<IOven>(null, plain);
        // IOven now has a single entry without a key, and that one answers a request for "big"
        // too.
        Assert.Same(plain, _services.GetService<IOven>("big"));

        _services.RegisterInstance<IHot>(null, plain);
        _services.RegisterInstance<IHot>("big", keyed);
        Assert.Same(plain, _services.GetService<IHot>());
        // With a keyed and an unkeyed entry side by side, a key that matches neither gives null,
        // not the unkeyed entry.
        Assert.Null(_services.GetService<IHot>("small"));
    }

    [Fact]
    public void Registering_anew_keeps_the_place_and_drops_the_old_object()
    {
        _services.RegisterSingleton<IOven, Oven>();
        _services.RegisterPerRequest<Loaf, Loaf>();
        var old = _services.GetService<IOven>();
        // The request above has built the old oven; clearing the list leaves only what
        // LoadServices builds.
        _activated.Clear();

        _services.RegisterSingleton<IOven, Oven>();
        _services.LoadServices();

        // The new oven still comes before the loaf, so it took over the old entry's place instead
        // of going to the end.
        Assert.Equal([typeof(Oven), typeof(Loaf)], _activated.Select(built => built.GetType()));
        Assert.NotSame(old, _services.GetService<IOven>());
    }

    [Fact]
    public void Services_that_need_each_other_are_named()
    {
        _services.RegisterSingleton<Hen, Hen>();
        _services.RegisterSingleton<Egg, Egg>();
        var error = Assert.Throws<InvalidOperationException>(_services.LoadServices);
        // The text follows the chain of constructors from the first service until one repeats.
        Assert.Equal("Services need each other: Hen -> Egg -> Hen", error.Message);
    }

    [Fact]
    public void Fills_interface_properties_that_it_has_services_for()
    {
        _services.RegisterSingleton<IOven, Oven>();
        var wish = new Wish();
        _services.InjectDependencies(wish);
        Assert.NotNull(wish.Oven);
        // Oven implements IHot, but it was registered as IOven only, and the lookup goes by
        // registered type.
        Assert.Null(wish.Hot);
        Assert.Null(wish.Loaf);
    }

    [Fact]
    public void Only_one_locator_can_be_set()
    {
        // The locator is static and shared between tests, so this one starts from an empty one and
        // gives it back when the scope is disposed.
        using var scope = ServiceLocator.Use(null);
        ServiceLocator.Instance = _services;
        var error = Assert.Throws<InvalidOperationException>(() => ServiceLocator.Instance = new ServiceManager());
        Assert.Equal("Only one service Locator may be set!", error.Message);
        Assert.Same(_services, ServiceLocator.Instance);
    }

    private interface IOven;

    private interface IHot;

    private sealed class Oven : IOven, IHot;

    private sealed class Loaf;

    private sealed class Kitchen(IOven oven, string name)
    {
        public IOven Oven => oven;

        public string Name => name;
    }

    private sealed class Choosy
    {
        public Choosy(IOven oven) => Chosen = "oven " + oven;

        public Choosy(IOven oven, string text) => Chosen = "oven and text" + text;

        public Choosy(string text, IOven oven) => Chosen = "text and oven" + text + oven;

        public string Chosen { get; }
    }

    private sealed class Hen(Egg egg)
    {
        public Egg Egg => egg;
    }

    private sealed class Egg(Hen hen)
    {
        public Hen Hen => hen;
    }

    private sealed class Wish
    {
        public IOven? Oven { get; set; }

        public IHot? Hot { get; set; }

        public Loaf? Loaf { get; set; }
    }
}
