/*
 * Runs the real instance manager against a server whose answers the test writes by hand. The gate
 * registers itself as level loader and sound manager, so loading a level is recorded in Events
 * next to the messages from the bus. A test calls Parks.Initialize, answers first the templates
 * and then the park, and steps the world so that the loading coroutines go on. LoadOwn does all of
 * this for tests that start with a finished park.
 */
using System.Collections;
using Engine;
using Tuppets.App;
using Tuppets.App.Tests;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Park.Tests;

/// <summary>The instance manager with all that it needs to load parks, and a server that the test plays itself.</summary>
internal sealed class ParkGate : IDisposable, ILevelLoader, ISoundManager
{
    public const string Hut = """{"_id":"h1","building_id":"hut","cell_x":10,"cell_y":10,"scale":1}""";

    /// <summary>
    /// With a data folder that two gates share, the second finds what the first has kept there.
    /// </summary>
    public ParkGate(string dataFolder = "")
    {
        Session = new Session(new WorldSettings { Seed = 1, DataFolder = dataFolder });
        Session.Constants["batch_size"] = 30;
        Session.Constants["batch_request_time"] = 30;
        var services = Session.Services;
        services.RegisterInstance<ILevelLoader>(null, this);
        services.RegisterInstance<ISoundManager>(null, this);
        services.RegisterInstance<IExtensionManager>(null, Territory);
        services.RegisterSingleton<IBatchService, BatchService>();
        services.RegisterSingleton<IBatchManager, BatchManager>();
        services.RegisterSingleton<IGameEntityFactory, GameEntityFactory>();
        services.RegisterSingleton<ParkService, ParkService>();
        services.RegisterSingleton<IInstanceManager, InstanceManager>();
        services.RegisterSingleton<IFactoryManager, TuppetsFactoryManager>();
        services.RegisterAlias<IInitializableFactoryManager, IFactoryManager>();
        // Resolved only after the registrations it depends on. Define needs it in turn, since
        // layouts are loaded through the manager's own graph loader.
        Parks = (InstanceManager)services.GetService<IInstanceManager>();
        Define("building", "hut");
        Define("materialsupplier", "rock");
        Define("worker", "female");
        Listen<ParkMessage>();
        Listen<CompleteParkHandledMessage>();
        Listen<HideLoadingScreenMessage>();
        Listen<LevelLoadedMessage>();
        Listen<ParkExtendedMessage>();
        Listen<FocusMessage>();
        // Only a message without a provider is recorded; the others are left out of Events.
        Listen<HideAllPinsMessage>(message => message.Provider == null);
        _ = Session.Bus.Subscribe<ParkSwitchedMessage>(message => Events.Add(message.IsOwn ? "home" : "away"));
    }

    public Session Session { get; }

    /// <summary>
    /// The two levels lie side by side: Level01 covers x 0 to 49 and Level02 starts at x 50.
    /// </summary>
    public TestTerritory Territory { get; } = new TestTerritory().Add("Level01", 0, 0, 50, 50).Add("Level02", 50, 0, 50, 50, false);

    public InstanceManager Parks { get; }

    /// <summary>Messages and levels in their order.</summary>
    public List<string> Events { get; } = [];

    /// <summary>
    /// The oldest request still waiting for an answer. Once it has been answered, the next one
    /// takes its place, so this fails when nothing is waiting.
    /// </summary>
    public string Asked => Session.Transport.Sent[0].postData!;

    public void Define(string type, string id)
    {
        // The text goes through string.Format, so any further brace in it would have to be
        // doubled.
        const string Manifest = """<gameobjects><gameobject id="{0}" type="{1}"><occupation><rect x="0" y="0" width="2" height="2"/></occupation></gameobject></gameobjects>""";
        ((IProvidesGraphLoader)Parks).GraphLoader!.Load(new XmlGraphSerializerFactory().CreateSerializer("gameobjects", string.Format(Manifest, id, type)));
    }

    /// <summary>
    /// Contains templates for the hut and the rock only; records that name other templates cannot
    /// be built.
    /// </summary>
    public void AnswerPrototypes(string checksum = "c1") => Session.Answer(
        """{"result":{"checksum_matches":false,"checksum":""" + $"\"{checksum}\"" + ""","buildings":[{"_id":"hut"}],"materialSuppliers":[{"_id":"rock"}]}}""");

    /// <param name="objects">The lists of the park.</param>
    public void AnswerPark(string objects = "", string levels = "\"Level01\"") =>
        Session.Answer("""{"result":{"park":{"unlocked_extensions":[""" + levels + "]" + (objects == "" ? "" : "," + objects) + "}}}");

    /// <summary>
    /// The order matters, because the park is requested only after the templates have been
    /// answered. Events is cleared at the end so that a test sees just what it causes itself.
    /// </summary>
    public void LoadOwn(string objects = $"\"buildings\":[{Hut}]")
    {
        Parks.Initialize();
        AnswerPrototypes();
        AnswerPark(objects);
        Frames();
        Events.Clear();
    }

    /// <summary>
    /// Twelve steps of 1/30 second make 0.4 seconds, enough for the tests here to load their levels
    /// and objects.
    /// </summary>
    public void Frames(int count = 12)
    {
        for (var i = 0; i < count; i++)
            Session.World.Step(1 / 30f);
    }

    public string[] Names(Instance park) => [.. park.EntityManager.GetEntities().Select(entity => entity.Renderer.SpriteName)];

    public void Dispose() => Session.Dispose();

    void ILevelLoader.Clear() => Events.Add("no levels");

    /// <summary>
    /// As an iterator it runs nothing until it is first stepped, and it then takes a frame for each
    /// level. The object at (20, 0, -30) sets the focus to cell (20, 30): the cell's y is the
    /// negated z.
    /// </summary>
    IEnumerator ILevelLoader.Load(string level)
    {
        Events.Add(level);
        var place = new SceneObject(level);
        place.LocalPosition = new(20, 0, -30);
        place.Add<FocusAndSpawnComponent>();
        yield return Wait.EndOfFrame;
    }

    void ISoundManager.PlaySound(string name, SoundSource? source, bool ignoreAlreadyPlaying)
    {
    }

    void ISoundManager.SetDefaultAudioSource(SoundSource source)
    {
    }

    /// <summary>
    /// Records the type name without "Message", so ParkMessage becomes "Park". Without a condition
    /// the call gives null, which is not false, and the message counts.
    /// </summary>
    private void Listen<T>(Predicate<T>? counts = null)
        where T : class, IMessage => _ = Session.Bus.Subscribe<T>(message =>
    {
        if (counts?.Invoke(message) != false)
            Events.Add(typeof(T).Name.Replace("Message", ""));
    });
}
