using System.Globalization;
using System.IO;
using System.Numerics;
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;

namespace Tuppets.Tools;

/// <summary>
/// A village for pictures, as a list: "building_grass_hut 79 99" puts something into the park, "figure MODEL SET/CLIP X Y DEGREES PARTS" somebody who holds still,
/// "model grass-hut X Y DEGREES" something that only stands there, "land Level02" opens land. Of what a new park has only the cave stays.
/// More words tell a state: "plot_field_small 82 112 peas 2" has peas in the second of three stages (ripe without a number), "berrybush 80 99 1" one helping left,
/// "deco_stork_nest 84 99 1" one use spent.
/// </summary>
public sealed class VillageFile(string path)
{
    private static readonly (string Start, string List, string Key)[] _kinds =
    [
        ("building_", "buildings", "building_id"), ("deco_", "decoration", "decoration_id"), ("plot_", "fields", "field_id"), ("pen_", "enclosures", "enclosure_id"), ("", "material_suppliers", "material_supplier_id"),
    ];

    private static readonly Color[] _hair = [new(74, 48, 33), new(201, 98, 43), new(238, 190, 96), new(120, 72, 40), new(46, 38, 40)];
    private static readonly Color[] _skin = [new(232, 180, 137), new(198, 134, 88), new(141, 88, 58), new(240, 196, 158)];
    private static readonly Color[] _cloth = [new(214, 96, 56), new(78, 140, 132), new(232, 178, 70), new(140, 92, 160), new(176, 60, 52)];

    private readonly string[][] _lines = [.. File.ReadLines(path).Where(line => line.Length > 0 && line[0] != '-').Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))];

    public void Settle(Player documents)
    {
        // One of the old ones shows which members such a record has.
        var patterns = new Dictionary<string, JObject>();
        foreach (var kind in new[] { "material_suppliers", "buildings" })
        {
            foreach (var old in documents.Documents.All(kind))
            {
                patterns[kind] = old;
                documents.Documents.Remove(kind, (string)old["_id"]!);
            }
        }
        var opened = (JArray)documents.Park["unlocked_extensions"]!;
        var count = 0;
        foreach (var line in _lines.Where(line => line[0] is not ("figure" or "model")))
        {
            if (line[0] == "land")
            {
                opened.Add(line[1]);
                continue;
            }
            var (_, list, key) = Array.Find(_kinds, kind => line[0].StartsWith(kind.Start, StringComparison.Ordinal));
            var id = $"village{count++}";
            var record = (JObject?)patterns.GetValueOrDefault(list)?.DeepClone() ?? new JObject { ["scale"] = 1 };
            (record["_id"], record[key], record["cell_x"], record["cell_y"]) = (id, line[0], (int)Number(line[1]), (int)Number(line[2]));
            if (list == "enclosures")
                record["animals"] = new JArray();
            SetState(documents, list, record, line[3..]);
            documents.Documents.Add(list, id, record);
        }
    }

    public void PlaceFigures(World world)
    {
        foreach (var line in _lines.Where(line => line[0] == "model"))
        {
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
            figure.Parts = line.Length > 6 ? line[6].Split(',') : [];
            figure.Model = world.Assets.Load<FigureModel>("Models/Figures/" + line[1]);
            Dye(actor, world.Random);
            var animator = actor.Add<Animator>();
            animator.MovesObject = false;
            animator.Machine = new AnimatorMachine([], [new AnimatorState("still") { Clips = [("still", [])] }]);
            animator.Clips["still"] = world.Assets.Load<Clip>("Animations/" + line[2]);
            animator.Play("still", world.Random.NextSingle());
        }
    }

    private static void SetState(Player player, string list, JObject record, string[] words)
    {
        switch (list, words)
        {
            case ("fields", [var crop, ..]):
                VillageCrops.Plant(player, record, "product_seed_" + crop, words.Length > 1 ? (int)Number(words[1]) : VillageCrops.Ripe);
                break;
            case ("material_suppliers", [var left]):
                record["quarries_left"] = (int)Number(left);
                break;
            case ("decoration", [var used]):
                record["times_used"] = (int)Number(used);
                break;
        }
    }

    private static void Dye(SceneObject actor, Random random)
    {
        foreach (var skin in actor.AllBelow<FigureSkin>(true).Where(skin => skin.Material != null && actor.Name.Contains("Phase", StringComparison.Ordinal)))
        {
            skin.Material = skin.Material!.Copy();
            foreach (var (name, choice) in new[] { ("ColorA", _hair), ("ColorB", _skin), ("ColorC", _cloth) })
            {
                var color = choice[random.Next(choice.Length)];
                skin.Material.SetVector(name, new Vector4(color.R, color.G, color.B, 255) / 255);
            }
        }
    }

    private static Quaternion Turned(string degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, Number(degrees) * Angles.ToRadians);

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
