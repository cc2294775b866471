/*
 * Lists the bakes for villagers, animals and tools. Villagers gives a model and a set of clips for
 * each of eight statures, two sexes by four phases, while Animals finds its beasts by reflection,
 * so a new class needs no entry here. Both hand their clips to WriteClips, which stores them by
 * set. The work itself sits in the lambdas and is done when a bake is run, not when it is listed.
 */
using Tuppets.Content.Builder;

namespace Tuppets.Content.Figures;

/// <summary>Models and clips of all that moves by itself, and what villagers hold in their hands.</summary>
public sealed class FigureBaker : IBaker
{
    private const string Here = "models/figures/";

    /// <summary>
    /// Models need the clay and the rig, clips the whole folder of motion; animals take both,
    /// because one bake writes both.
    /// </summary>
    private static readonly string[] Modelling = ["../engine/drawing/Palette.cs", Here + "clay", Here + "motion/Rig.cs"], Moving = [Here + "motion"];

    public string Folder => "models/figures";
    public string Target => "resources";
    public IEnumerable<Bake> Bakes => [.. Villagers(), .. Animals(), new("tools", [.. Modelling, Here + "things"], o =>
    {
        foreach (var tool in Tools.All())
            FigureWriter.Write(tool, o.File($"Models/Tools/{tool.Name}.glb"));
    })];

    private static IEnumerable<Bake> Villagers()
    {
        foreach (var isFemale in new[] { false, true })
            for (var phase = 1; phase <= 4; phase++)
            {
                // Declared inside the loop, so that each lambda keeps its own stature; the loop
                // variable itself would have moved on by the time it runs.
                var stature = new Stature(isFemale, phase);
                yield return new(stature.Name, [.. Modelling, Here + "villagers/Stature.cs", Here + "villagers/parts"],
                    o => FigureWriter.Write(new VillagerParts(stature, stature.MakeRig()).Make(), o.File($"Models/Figures/{stature.Name}.glb")));
                yield return new(stature.ClipSet + " clips", [.. Moving, Here + "villagers/Stature.cs", Here + "villagers/clips"],
                    o => WriteClips(o, stature.MakeRig(), new VillagerClips(stature, stature.MakeRig()).All(), stature.ClipSet));
            }
    }

    private static IEnumerable<Bake> Animals() =>
        from type in typeof(Beast).Assembly.GetTypes()
        where typeof(Beast).IsAssignableFrom(type) && !type.IsAbstract
        orderby type.Name
        select new Bake(type.Name.ToLowerInvariant(), [.. Modelling, .. Moving, Here + "animals/shared", $"{Here}animals/{type.Name}.cs"], o =>
        {
            // A beast needs a constructor without parameters. Model, rig and clips are taken from
            // this one instance and so belong to the same bones.
            var beast = (Beast)Activator.CreateInstance(type)!;
            FigureWriter.Write(beast.Model, o.File($"Models/Figures/{beast.Name}.glb"));
            WriteClips(o, beast.Rig, beast.Clips().Select(clip => clip with { Name = beast.ClipPrefix + clip.Name }), beast.ClipSets);
        });

    private static void WriteClips(BakeOutput output, Rig rig, IEnumerable<Clip> clips, params string[] sets)
    {
        // A clip is written once for each set, so three clips in two sets make six files.
        foreach (var clip in clips)
            foreach (var set in sets)
                ClipWriter.Write(rig, clip, output.File($"Animations/{set}/{clip.Name}.glb"));
    }
}
