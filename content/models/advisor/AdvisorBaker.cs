/*
 * Bakes the model of the shaman and, apart from it, three of the villagers' clips for him. Both
 * use the same stature, so that the bones in the clips fit those of the model; change the two
 * together.
 */
using Tuppets.Content.Builder;

namespace Tuppets.Content.Figures;

/// <summary>The shaman who gives the hints. He has an old man's bones, and so moves with an old man's clips.</summary>
public sealed class AdvisorBaker : IBaker
{
    private const string Figures = "models/figures/";

    public string Folder => "models/advisor";

    public string Target => "resources";

    public IEnumerable<Bake> Bakes =>
    [
        new("shaman", ["../engine/drawing/Palette.cs", Figures + "clay", Figures + "motion/Rig.cs", Figures + "villagers/Stature.cs", Figures + "villagers/parts", Folder], o =>
        {
            var stature = new Stature(false, 4);
            FigureWriter.Write(new VillagerParts(stature, stature.MakeRig()).Shaman(), o.File("Models/Advisor/berateradon.glb"));
        }),
        new("shaman clips", [Figures + "motion", Figures + "villagers/Stature.cs", Figures + "villagers/clips", Folder + "/AdvisorBaker.cs"], o =>
        {
            var stature = new Stature(false, 4);
            var clips = new VillagerClips(stature, stature.MakeRig());
            // The name of a clip becomes its file name under "berateradon", and a new rig is made
            // for each file.
            foreach (var clip in new[] { clips.Talk(), clips.Listen(), clips.IdleThink() })
                ClipWriter.Write(stature.MakeRig(), clip, o.File($"Animations/berateradon/{clip.Name}.glb"));
        }),
    ];
}
