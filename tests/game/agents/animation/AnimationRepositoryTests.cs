/*
 * Checks how AnimationRepository finds, shares, loads and replaces clips for each kind of figure.
 * Requests go through Ask, which notes every answer in _came, and the repository fetches
 * registered resources by way of the ResourceManager and the nested Loader. The Loader holds each
 * request until the test calls Deliver, so the time between asking and arriving can be observed.
 * Delivered data returns to the repository because it is the handler for the type "animations".
 */
using Engine;
using Tuppets.Core;
using static Hollbek.Animations.Tests.StateGraphTests;

namespace Hollbek.Animations.Tests;

public sealed class AnimationRepositoryTests : IDisposable
{
    private readonly World _world = new(new WorldSettings { Seed = 1 });
    private readonly ResourceManager _resources = new();
    private readonly Loader _loader = new();
    private readonly AnimationRepository _clips;
    private readonly List<string> _came = [];

    public AnimationRepositoryTests()
    {
        _clips = new AnimationRepository(_resources);
        _resources.AddResourceLoader("test", _loader);
        _resources.AddResourceTypeHandler("animations", _clips);
    }

    [Fact]
    public void Figures_of_a_kind_share_their_clips()
    {
        // Different asset names can lead to the same provider object, so a clip added for one bush
        // is there for the other.
        Assert.Same(_clips.GetAnimationResourceProvider("hazelbush"), _clips.GetAnimationResourceProvider("berrybush"));
        Assert.Equal("male", AnimationRepository.GetAssetName("maleLifePhase3_anim"));
        Assert.Equal("berateradon", AnimationRepository.GetAssetName("berateradon"));

        _resources.RegisterResource(new ResourceDefinition { name = "male_axe", loader = "test", type = "animations", location = "Animations/male/axe" });
        Ask("male", "axe");
        // This name shortens to "male" and so waits for the same resource. One delivery answers
        // both requests, and the loader was asked just once.
        Ask("maleLifePhase3_anim", "axe");
        Assert.Empty(_came);
        _loader.Deliver("male_axe", new Clip("axe", 2));
        Assert.Equal(["male axe 2", "maleLifePhase3_anim axe 2"], _came);
        Assert.True(_clips.GetAnimationResourceProvider("male").HasAnimation(Anim("axe")));
        Assert.Equal(["male_axe"], _loader.Asked);
    }

    [Fact]
    public void Clips_of_a_bundle_come_together()
    {
        // The list ties the clip "boy_wave" to the bundle "boy_games", so asking for "wave" loads
        // the bundle.
        _clips.Load(new XmlGraphSerializerFactory().CreateSerializer("animations", "<animations><animation name='boy_wave' bundle='boy_games'/></animations>"));
        _resources.RegisterResource(new ResourceDefinition { name = "boy_games", loader = "test", type = "animations", isAssetBundle = true, @base = "boy" });
        Ask("boy", "wave");
        _loader.Deliver("boy_games", new[] { new Clip("wave", 1), new Clip("jump", 3) });
        Ask("boy", "wave");
        Assert.Equal("boy wave 1", _came[0]);
        // "jump" is not in the list above, but it came with the bundle and is available under the
        // bundle's base "boy".
        Assert.Equal(3, _clips.GetAnimationResourceProvider("boy").GetAnimation(Anim("jump")).Length);
    }

    [Fact]
    public void A_clip_that_nobody_has_is_replaced_but_one_on_its_way_is_awaited()
    {
        _resources.RegisterResource(new ResourceDefinition { name = "girl_far", loader = "test", type = "animations", location = "Animations/girl/far" });
        // The only clip the girl has, with length 4. That length in the answers below shows that
        // "idle" was given in place of "lost".
        _clips.GetAnimationResourceProvider("girl").AddAnimation(new Clip("idle", 4));
        Ask("girl", "far");
        Ask("girl", "lost");
        Ask("girl", "lost");
        // Missing clips are answered only as time passes, here 40 times 0.1 or about 4 seconds.
        // "far" is registered and requested, so it is left waiting however long that takes.
        for (var i = 0; i < 40; i++)
            _clips.TimedUpdate(0.1f);
        Assert.Equal(["girl lost 4", "girl lost 4"], _came);
        _loader.Deliver("girl_far", new Clip("far", 5));
        Assert.Equal("girl far 5", _came[^1]);
    }

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// Notes the length along with the names, since it tells which clip really came. An answer of
    /// null would throw here.
    /// </summary>
    private void Ask(string asset, string clip) =>
        _clips.GetAnimationResourceProvider(asset).LoadAnimationAsync(Anim(clip), came => _came.Add($"{asset} {clip} {came!.Length}"));

    private sealed class Loader : IResourceLoader
    {
        private readonly List<ResourceDefinition> _definitions = [];

        /// <summary>
        /// Has one entry per LoadResource call, so a resource loaded twice would appear twice.
        /// </summary>
        public IEnumerable<string> Asked => _definitions.Select(definition => definition.name);

        public void LoadResource(ResourceDefinition def)
        {
            def.state = ResourceState.Loading;
            _definitions.Add(def);
        }

        /// <summary>
        /// Works only for a resource that has been requested before; otherwise Find returns null
        /// and the next line throws. The handler runs while the state is still Loading.
        /// </summary>
        public void Deliver(string name, object data)
        {
            var definition = _definitions.Find(def => def.name == name)!;
            definition.RunHandler(data);
            definition.state = ResourceState.Loaded;
        }
    }
}
