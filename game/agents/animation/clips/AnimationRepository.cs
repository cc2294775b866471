using System.Collections;
using Engine;
using Tuppets.Core;

namespace Hollbek.Animations;

/// <summary>Knows where the clips of all figures are and brings each when a figure first asks for it.</summary>
public class AnimationRepository(IResourceManager resources)
    : Definitions<string, AnimationResourceProvider>, IResourceTypeHandler, IUpdatable, IGraphLoader
{
    /// <summary>Seconds that a clip may be missing without being on its way.</summary>
    private const float Patience = 1;

    // Models whose figures move alike.
    private static readonly Dictionary<string, string> _sets = new()
    {
        ["maleLifePhase1_anim"] = "boy",
        ["maleLifePhase2_anim"] = "teen_male",
        ["maleLifePhase3_anim"] = "male",
        ["maleLifePhase4_anim"] = "old_male",
        ["femaleLifePhase1_anim"] = "girl",
        ["femaleLifePhase2_anim"] = "teen_female",
        ["femaleLifePhase3_anim"] = "female",
        ["femaleLifePhase4_anim"] = "old_female",
        ["fish_swarm"] = "fish",
        ["firtree"] = "fir",
        ["oaktree"] = "tree",
        ["willowtree"] = "tree_willow",
        ["birchtree"] = "tree_birch",
        ["berrybush"] = "bush_berry",
        ["hazelbush"] = "bush_berry",
        ["building_shrine"] = "statue",
        ["turkey"] = "wildTurkey",
        ["pets_sabretooth"] = "sabretooth",
        ["dodo_golden"] = "dodo",
        ["dodo_black"] = "dodo",
        ["dodo_pink"] = "dodo",
        ["dodo_rainbow"] = "dodo",
        ["icebear"] = "bear",
        ["product_bow_copper"] = "product_bow",
    };

    private readonly List<AnimationDef> _animationDefs = [];
    /// <summary>
    /// A pair of provider and name is in here once at most, until its clip came or Patience ran
    /// out.
    /// </summary>
    private readonly List<Wanted> _wanted = [];

    public Type AssetType => typeof(Clip);

    /// <summary>The clips for a model, a template or a tool.</summary>
    public AnimationResourceProvider GetAnimationResourceProvider(string asset)
    {
        var name = GetAssetName(asset);
        if (!Contains(name))
            AddDefinition(name, new AnimationResourceProvider(name, this));
        return GetEntry(name);
    }

    /// <summary>
    /// A name without an entry stands for itself. "dodo_pink" gives "dodo", and "dodo" gives "dodo"
    /// again, so a name may pass through here more than once.
    /// </summary>
    public static string GetAssetName(string name) => _sets.GetValueOrDefault(name, name);

    public void Load(IGraphSerializer element)
    {
        foreach (var animation in element.GetChildNodes("animation"))
            _animationDefs.Add(new AnimationDef(animation.GetAttribute("name", ""), animation.GetAttribute("bundle", "")));
    }

    public void LoadAnimation(string baseName, string name)
    {
        var resource = baseName + "_" + name;
        // "boy" and "walk" make "boy_walk", unless a definition of that name tells the bundle that
        // has the clip. Of two such definitions the first counts.
        resource = _animationDefs.Find(def => def.Name == resource)?.Bundle ?? resource;
        resources.LoadResource(resource);
        var provider = GetAnimationResourceProvider(baseName);
        // The provider notes its callback before it calls this method, so if the clip came within
        // LoadResource, the wait is over already. Several requests for one clip share one entry.
        if (provider.IsWaitingFor(name) && !_wanted.Exists(wanted => wanted.Provider == provider && wanted.Name == name))
            _wanted.Add(new Wanted(provider, name, resource));
    }

    public IEnumerator Handle(ResourceDefinition def, object? data)
    {
        var provider = GetAnimationResourceProvider(SetOf(def));
        // Data of another kind, null included, gives no clips; whoever waits is then left to
        // TimedUpdate.
        var clips = data switch
        {
            IAssetSource bundle => World.Current.Assets.ReadAll<Clip>(bundle),
            IEnumerable several => several.OfType<Clip>(),
            Clip clip => [clip],
            _ => [],
        };
        foreach (var clip in clips)
            provider.AddAnimation(clip);
        yield return null;
    }

    public void SetUpdater(IUpdater updater) => updater.AddUpdatable(this);

    /// <summary>Figures that wait for a clip which isn't on its way get another one.</summary>
    public bool TimedUpdate(float dtime)
    {
        // Backwards, because entries are removed on the way.
        for (var i = _wanted.Count - 1; i >= 0; i--)
        {
            var wanted = _wanted[i];
            if (!wanted.Provider.IsWaitingFor(wanted.Name))
            {
                _wanted.RemoveAt(i);
            }
            else if (resources.GetResourceDefinition(wanted.Resource)?.state != ResourceState.Loading && (wanted.Missing += dtime) > Patience)
            {
                Logger.Log($"[AnimRepo] failed to load {wanted.Resource}", LogLevel.Warning);
                _wanted.RemoveAt(i);
                wanted.Provider.AddStandIn(wanted.Name);
            }
        }
        return true;
    }

    private static string SetOf(ResourceDefinition def)
    {
        // What lies between the first and the last slash: "clips/boy/walk" gives "boy". The
        // location needs at least two slashes.
        if (!def.isAssetBundle)
            return def.location[(def.location.IndexOf('/') + 1)..def.location.LastIndexOf('/')];
        // Without a base the last underscore ends the set: "product_bow_shoot" gives
        // "product_bow". An animation whose own name has an underscore therefore needs the base.
        return string.IsNullOrEmpty(def.@base) ? def.name[..def.name.LastIndexOf('_')] : def.@base;
    }

    private sealed class Wanted(AnimationResourceProvider provider, string name, string resource)
    {
        public AnimationResourceProvider Provider { get; } = provider;

        public string Name { get; } = name;

        public string Resource { get; } = resource;

        /// <summary>
        /// Seconds counted only while the resource isn't loading. With steps of 0.25 the fourth
        /// makes 1, which is not yet more than Patience; the fifth gives up.
        /// </summary>
        public float Missing { get; set; }
    }
}
