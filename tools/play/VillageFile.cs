/*
 * Reads a village from a text file and sets it up in two stages that share the split lines. Build
 * goes first and writes buildings, fields and land into the prepared park. PlaceFigures needs the
 * world of a game that already runs and adds the "model" and "figure" lines, which Build skips, as
 * mere scene objects that the park knows nothing of.
 */
using System.Globalization;
using System.IO;
using System.Numerics;
using Engine;
using Newtonsoft.Json.Linq;

namespace Tuppets.Tools;

/// <summary>
/// A village for pictures, as a list: "building_grass_hut 79 99" puts something into the park, "figure MODEL SET/CLIP X Y DEGREES PARTS" somebody who holds still,
/// "model grass-hut X Y DEGREES" something that only stands there, "land Level02" opens land. Of what a new park has only the cave stays.
/// More words tell a state: "plot_field_small 82 112 peas 2" has peas in the second of three stages (ripe without a number), "berrybush 80 99 1" one helping left,
/// "deco_stork_nest 84 99 1" one use spent.
/// </summary>
public sealed class VillageFile(string path)
{
    private static readonly Color[] _hair = [new(74, 48, 33), new(201, 98, 43), new(238, 190, 96), new(120, 72, 40), new(46, 38, 40)];
    private static readonly Color[] _skin = [new(232, 180, 137), new(198, 134, 88), new(141, 88, 58), new(240, 196, 158)];
    private static readonly Color[] _cloth = [new(214, 96, 56), new(78, 140, 132), new(232, 178, 70), new(140, 92, 160), new(176, 60, 52)];

    /// <summary>
    /// The file is read once, on construction, so a missing one fails there. Empty lines and lines
    /// that start with "-" are skipped.
    /// </summary>
    private readonly string[][] _lines = [.. File.ReadLines(path).Where(line => line.Length > 0 && line[0] != '-').Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))];

    public void Build(PreparedPark park)
    {
        // Clearing comes before the loop, so that it can't take away what the list puts in.
        park.NoQuests().Remove("material_suppliers").Remove("buildings");
        foreach (var line in _lines.Where(line => line[0] is not ("figure" or "model")))
        {
            if (line is ["land", var land])
                ((JArray)park.Player.Park["unlocked_extensions"]!).Add(land);
            else
                Put(park, line[0], (int)Number(line[1]), (int)Number(line[2]), line[3..]);
        }
    }

    public void PlaceFigures(World world)
    {
        foreach (var line in _lines.Where(line => line[0] == "model"))
        {
            // The park's Y runs along the negative Z of the world: "model grass-hut 79 99 90"
            // stands at (79, 0, -99), a quarter turn around the upright axis.
            var model = new SceneObject(line[1]) { LocalPosition = new Vector3(Number(line[2]), 0, -Number(line[3])), LocalRotation = Turned(line[4]) };
            model.Add<ModelView>().Model = world.Assets.Load<Model>("Models/World/" + line[1]);
        }
        foreach (var line in _lines.Where(line => line[0] == "figure"))
        {
            var actor = new SceneObject(line[1])
            {
                LocalPosition = new Vector3(Number(line[3]), 0, -Number(line[4])),
                LocalRotation = Turned(line[5]),
            };
            var figure = actor.Add<Figure>();
            // The parts are one optional word, separated by commas.
            figure.Parts = line.Length > 6 ? line[6].Split(',') : [];
            figure.Model = world.Assets.Load<FigureModel>("Models/Figures/" + line[1]);
            Dye(actor, world.Random);
            var animator = actor.Add<Animator>();
            animator.MovesObject = false;
            // The only state has no other to change to, so the figure keeps to the one clip loaded
            // below.
            animator.Machine = new AnimatorMachine([], [new AnimatorState("still") { Clips = [("still", [])] }]);
            animator.Clips["still"] = world.Assets.Load<Clip>("Animations/" + line[2]);
            // A random starting point keeps figures with the same clip from standing in the same
            // pose.
            animator.Play("still", world.Random.NextSingle());
        }
    }

    /// <summary>
    /// Words after the place are the state. "peas 2" on a plot becomes "product_seed_peas" at stage
    /// 2, or 3 if no number follows. Elsewhere the number goes into "times_used" if the new record
    /// has that key, otherwise into "quarries_left".
    /// </summary>
    private static void Put(PreparedPark park, string id, int x, int y, string[] state)
    {
        if (state.Length == 0)
            park.Put(id, x, y);
        else if (id.StartsWith("plot_", StringComparison.Ordinal))
            park.Field(id, "product_seed_" + state[0], state.Length > 1 ? (int)Number(state[1]) : 3, x, y);
        else
            park.Put(id, x, y, record => record[record.ContainsKey("times_used") ? "times_used" : "quarries_left"] = (int)Number(state[0]));
    }

    private static void Dye(SceneObject actor, Random random)
    {
        // Only models with "Phase" in their name are dyed; others keep their materials.
        foreach (var skin in actor.AllBelow<FigureSkin>(true).Where(skin => skin.Material != null && actor.Name.Contains("Phase", StringComparison.Ordinal)))
        {
            // Dyeing a shared material would colour everybody who wears it, so each skin gets a
            // copy.
            skin.Material = skin.Material!.Copy();
            foreach (var (name, choice) in new[] { ("ColorA", _hair), ("ColorB", _skin), ("ColorC", _cloth) })
            {
                var color = choice[random.Next(choice.Length)];
                // The palettes count to 255, the material to 1: 74, 48, 33 becomes about 0.29,
                // 0.19, 0.13, with full opacity.
                skin.Material.SetVector(name, new Vector4(color.R, color.G, color.B, 255) / 255);
            }
        }
    }

    private static Quaternion Turned(string degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, Number(degrees) * Angles.ToRadians);

    /// <summary>
    /// The invariant culture reads "0.5" alike on every machine, whatever its decimal sign.
    /// </summary>
    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
