/*
 * Gathers the recipes of the assembly by reflection and makes one bake of each, which encodes a
 * .qoa file for every file name of the recipe.
 */
using System.IO;
using System.Reflection;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Sounds;

/// <summary>Computes all sounds. Every class of this folder with a list of recipes called "All" is heard.</summary>
public sealed class SoundBaker : IBaker
{
    public string Folder => "sounds";
    public string Target => "resources/Sounds";

    public static IEnumerable<(string List, Recipe Recipe)> Recipes =>
        from list in typeof(SoundBaker).Assembly.GetTypes()
        let all = list.GetProperty("All", BindingFlags.Static | BindingFlags.Public)
        where all?.PropertyType == typeof(IEnumerable<Recipe>)
        from recipe in (IEnumerable<Recipe>)all.GetValue(null)!
        select (list.Name, recipe);

    /// <summary>
    /// The class name doubles as the name of the source file given to the bake, so a list of
    /// recipes must live in a file called after its class.
    /// </summary>
    public IEnumerable<Bake> Bakes =>
        from known in Recipes
        let recipe = known.Recipe
        select new Bake(recipe.Name, ["sounds/making", $"sounds/{known.List}.cs"], o =>
        {
            foreach (var file in recipe.Files)
                File.WriteAllBytes(o.File(file + ".qoa"), Qoa.Encode(recipe.Numbers(file), Dsp.Rate, recipe.Loop));
        });
}
