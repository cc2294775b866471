/*
 * Draws a strip for each row of words: one figure stands once per column, each copy posed a little
 * later in its clip. Run sizes the world to the grid, Place builds and poses a copy for each cell,
 * and AddCamera frames them all, so a single picture holds every strip. No time passes meanwhile:
 * the poses come from Place, and the window is stepped by zero seconds.
 */
using System.Globalization;
using System.Numerics;
using Engine;
using Tuppets.Desktop;

namespace Tuppets.Tools;

/// <summary>Saves clips as strips: one row a clip, its moments side by side, drawn as in the game.</summary>
public sealed class FilmCommand : IToolCommand
{
    private const float Tilt = 38, Tall = 1.3f;
    private const int CellPixels = 170;

    public string Name => "film";

    public string Help => "saves strips of clips: FIGURE:SET/CLIP[:DEGREES[:PART,PART[:TOOL@ANCHOR]]]... --picture FILE [--columns 9] [--cell 1.7]";

    public int Run(IReadOnlyList<string> words)
    {
        // Rows end at the first word with two dashes, so they must come before the options.
        var rows = words.TakeWhile(word => !word.StartsWith("--", StringComparison.Ordinal)).ToArray();
        string Option(string name, string otherwise) => words.SkipWhile(word => word != "--" + name).ElementAtOrDefault(1) ?? otherwise;
        var columns = int.Parse(Option("columns", "9"), CultureInfo.InvariantCulture);
        var cell = float.Parse(Option("cell", "1.7"), CultureInfo.InvariantCulture);
        var height = (int)(rows.Length * CellPixels * Tall);
        using var world = new World(new WorldSettings { Resources = [Folders.Resources], ScreenWidth = columns * CellPixels, ScreenHeight = height });
        world.Log.Written += (text, _, kind) => Console.WriteLine($"{kind}: {text}");
        using var window = new Window(world, new WindowSettings { Title = Name });

        // Rows lie behind each other on the ground, so far apart that nobody hides the one behind.
        var depth = cell * Tall / MathF.Sin(Tilt * Angles.ToRadians);
        // The tilted view shortens the ground by sin 38°, about 0.62, so a cell of 1.7 needs a
        // depth of about 3.6 to appear 2.21 high.
        for (var row = 0; row < rows.Length; row++)
        {
            // With 9 columns the shares run from 0 to 8/9, so the clip's very end is not shown.
            for (var column = 0; column < columns; column++)
                Place(world, rows[row].Split(':'), column / (float)columns, new Vector3((column - ((columns - 1) / 2f)) * cell, 0, (((rows.Length - 1) / 2f) - row) * depth));
        }
        // This height matches the picture's: at a cell of 1.7, 170 pixels make 100 pixels a unit
        // both ways.
        AddCamera(rows.Length * cell * Tall);
        window.Step(0);
        window.SavePicture(Option("picture", "film.png"));
        window.Step(0);
        window.Step(0);
        return 0;
    }

    private static void AddCamera(float height)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Orthographic = true;
        camera.OrthographicSize = height / 2;
        camera.Background = new Color(143, 178, 76);
        camera.Object.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, Tilt * Angles.ToRadians);
        // The view is orthographic, so the distance of 60 doesn't change the size.
        camera.Object.LocalPosition = new Vector3(0, 0.7f, 0) - (camera.Object.Forward * 60);
    }

    private static void Place(World world, string[] row, float share, Vector3 place)
    {
        var turn = row.Length > 2 && row[2].Length > 0 ? float.Parse(row[2], CultureInfo.InvariantCulture) : 0;
        var actor = new SceneObject(row[0]) { LocalPosition = place, LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, (180 + turn) * Angles.ToRadians) };
        var figure = actor.Add<Figure>();
        figure.Parts = row.Length > 3 ? row[3].Split(',') : [];
        figure.Model = world.Assets.Load<FigureModel>("Models/Figures/" + row[0]);
        var animator = actor.Add<Animator>();
        animator.MovesObject = false;
        // The only state plays whatever clip is stored as "film", which the next line fills in.
        animator.Machine = new AnimatorMachine([], [new AnimatorState("film") { Clips = [("film", [])] }]);
        animator.Clips["film"] = world.Assets.Load<Clip>("Animations/" + row[1])?.Once();
        animator.Play("film", share);
        animator.Evaluate();
        // Without exactly one @ there are not two pieces, and no tool is added.
        if (row.Length > 4 && row[4].Split('@') is [var tool, var anchor])
            new SceneObject(tool, actor.Find(anchor)).Add<Figure>().Model = world.Assets.Load<FigureModel>("Models/Tools/" + tool);
    }
}
