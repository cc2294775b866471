/*
 * Chooses which parts of a figure are shown, colours its material and merges its skins into one.
 * The choice walks down from a root: groups with a certain name ending hold slots, and each slot
 * holds the parts to choose from. Parts have to be chosen before MeshBake, which removes the
 * groups that held the separate skins. SetFactoryConfig comes before any use of the colour lists.
 */
using Engine;

namespace Tuppets.Agents;

/// <summary>Makes villagers' figures out of their parts, and knows the colours from which theirs are chosen.</summary>
public static class ActorFactory
{
    private const string GroupEnding = "_geometry";
    private const string Baked = "baked_geometry";

    /// <summary>
    /// Each thread has its own value here, so a config set on one thread is still null on another.
    /// </summary>
    [ThreadStatic]
    private static IActorFactoryConfig? _config;

    public static List<Color> HairColors => _config!.HairColors;

    public static List<Color> SkinColors => _config!.SkinColors;

    public static List<Color> ClothColors => _config!.ClothColors;

    public static List<Color> ShoeColors => _config!.ShoeColors;

    public static List<Color> AccessoryColors => _config!.AccessoryColors;

    public static List<Tuppets.Items.DyeInfo> DyeColors => _config!.DyeColors;

    public static void SetFactoryConfig(IActorFactoryConfig config) => _config = config;

    /// <summary>
    /// The list needs at least one colour, as an empty one has no item to return.
    /// </summary>
    public static Color PickRandom(IReadOnlyList<Color> source) => source[World.Current.Random.Next(source.Count)];

    public static void RandomizeColors(Material material)
    {
        material.SetColor("_ColorA", PickRandom(HairColors));
        material.SetColor("_ColorB", PickRandom(SkinColors));
        material.SetColor("_ColorC", PickRandom(ClothColors));
        material.SetColor("_ColorD", PickRandom(ShoeColors));
        material.SetColor("_ColorE", PickRandom(AccessoryColors));
    }

    /// <summary>Shows just the named parts; where a slot has none of them, its first.</summary>
    public static void CustomizeVariantWithPartNames(SceneObject root, IEnumerable<string> activePartNames)
    {
        // A slot that holds several named parts shows them all. With parts a, b and c, the names b
        // and c leave only a hidden; with none of them named, only a is shown.
        var names = activePartNames.ToHashSet();
        foreach (var slot in SlotsOf(root))
        {
            var isNamed = slot.Children.Any(part => names.Contains(part.Name));
            for (var i = 0; i < slot.Children.Count; i++)
                slot.Children[i].SetActive(isNamed ? names.Contains(slot.Children[i].Name) : i == 0);
        }
    }

    /// <summary>Shows one part of each slot by chance.</summary>
    /// <returns>Their names.</returns>
    public static List<string> RandomizeVariants(SceneObject root)
    {
        // Empty slots are left out, since there is no child to draw from them.
        var shown = SlotsOf(root).Where(slot => slot.Children.Count > 0).Select(slot => slot.Children[World.Current.Random.Next(slot.Children.Count)].Name).ToList();
        CustomizeVariantWithPartNames(root, shown);
        return shown;
    }

    /// <summary>Makes one skin of all that is shown, so that a villager is drawn at once.</summary>
    public static void MeshBake(SceneObject root, Material material)
    {
        var skins = root.AllBelow<FigureSkin>();
        FigureSkin.Merge(skins, root, Baked).Material = material;
        Prune(root, skins);
        root.Get<Animator>()?.Rebind();
    }

    private static void Prune(SceneObject root, IEnumerable<FigureSkin> skins)
    {
        // The array is complete before the first group is detached, because ChildAbove needs the
        // parents still in place. Distinct keeps a group with several skins from being destroyed
        // twice.
        foreach (var group in skins.Select(skin => ChildAbove(root, skin.Object)).Distinct().ToArray())
        {
            group.SetParent(null);
            group.Destroy();
        }
    }

    private static SceneObject ChildAbove(SceneObject root, SceneObject place)
    {
        // Climbs until the parent is root: for root > group > slot > part it returns the group.
        // The place must lie below root, or the climb ends at the topmost object instead.
        while (place.Parent is { } parent && parent != root)
            place = parent;
        return place;
    }

    private static IEnumerable<SceneObject> SlotsOf(SceneObject root) =>
        root.Children.Where(child => child.Name.EndsWith(GroupEnding, StringComparison.Ordinal)).SelectMany(group => group.Children);
}
