using System.Globalization;
using System.Numerics;
using Engine;
using Tuppets.Desktop;

namespace Tuppets.Tools;

/// <summary>Opens scene templates of the interface in a window, or saves a picture of them.</summary>
public sealed class ShowCommand : IToolCommand
{
    private const float FrameSeconds = 1 / 30f;

    public string Name => "show";

    public string Help => "shows interface templates: PATH... [--size 1280x720] [--behind PICTURE] [--tap X,Y]... [--press X,Y] [--hover X,Y] [--wait SECONDS] [--picture FILE] [--resources FOLDER]";

    public int Run(IReadOnlyList<string> words)
    {
        var paths = new List<string>();
        var options = new List<(string Name, string Value)>();
        for (var i = 0; i < words.Count; i++)
        {
            if (words[i].StartsWith("--", StringComparison.Ordinal) && i + 1 < words.Count)
                options.Add((words[i][2..], words[++i]));
            else
                paths.Add(words[i]);
        }
        string? Option(string name) => options.Find(option => option.Name == name).Value;
        var size = (Option("size") ?? "1280x720").Split('x');
        using var world = new World(new WorldSettings
        {
            Resources = [.. options.Where(option => option.Name == "resources").Select(option => option.Value), Folders.Resources],
            ScreenWidth = int.Parse(size[0], CultureInfo.InvariantCulture),
            ScreenHeight = int.Parse(size[1], CultureInfo.InvariantCulture),
        });
        var isFaulty = false;
        world.Log.Written += (text, _, kind) =>
        {
            Console.WriteLine($"{kind}: {text}");
            isFaulty |= kind != LogKind.Log;
        };
        using var window = new Window(world, new WindowSettings { Title = string.Join(' ', paths) });
        Build(world, paths, Option("behind"));
        window.Step(FrameSeconds);
        foreach (var animator in world.Scenes.FindAll<Animator>())
        {
            if (animator.Parameters.Any(parameter => parameter.Name == "IsOpen"))
                animator.SetBool("IsOpen", true);
        }
        if (Option("picture") is not { } picture)
        {
            window.Run();
            return 0;
        }
        void Wait(float seconds)
        {
            for (var passed = 0f; passed < seconds; passed += FrameSeconds)
                window.Step(FrameSeconds);
        }
        var input = world.System<InputState>();
        foreach (var (name, value) in options)
        {
            if (name is not ("tap" or "press" or "hover"))
                continue;
            Wait(0.5f);
            input.MoveMouse(Pixel(value, world));
            if (name != "hover")
                input.SetButton(0, true);
            Wait(0.1f);
            if (name == "tap")
                input.SetButton(0, false);
        }
        Wait(float.Parse(Option("wait") ?? "0.7", CultureInfo.InvariantCulture));
        window.SavePicture(picture);
        window.Step(0);
        return isFaulty ? 1 : 0;
    }

    // Canvases stand by themselves, all else below one made for it.
    private static void Build(World world, List<string> paths, string? behind)
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>().Order = 10;
        if (behind != null)
        {
            var ground = new SceneObject("behind");
            ground.Add<Canvas>().Order = -100;
            var picture = new SceneObject("picture", ground) { Rect = new UiRect() };
            picture.Rect.Fill();
            picture.Add<TexturePicture>().Texture = Texture.FromFile(System.IO.File.ReadAllBytes(behind));
        }
        foreach (var path in paths)
        {
            var template = world.Assets.Load<Template>(path);
            _ = template?.Build(template.Prototype.Get<Canvas>() is null ? canvas : null);
        }
    }

    /// <summary>A place in canvas units from the upper left corner, as layouts are drawn, in pixels.</summary>
    private static Vector2 Pixel(string text, World world)
    {
        var parts = text.Split(',');
        var screen = world.System<Interface>();
        var at = new Vector2(float.Parse(parts[0], CultureInfo.InvariantCulture), float.Parse(parts[1], CultureInfo.InvariantCulture));
        return new Vector2(at.X, screen.Size.Y - at.Y) * screen.Scale;
    }
}
