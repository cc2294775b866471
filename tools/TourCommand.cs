/*
 * Plays the game in a window against a server started for the occasion, driven by steps from the
 * command line. Run takes the options out of the words and Play starts server, world and window;
 * then Do carries out the steps in order, turning most of them into mouse and key input. Time
 * passes only when the window is stepped, so each step waits for as many frames as the game needs
 * to react. Server and game keep their data in the same folder.
 */
using System.Globalization;
using System.IO;
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Desktop;
using Tuppets.Server;
using Tuppets.View;

namespace Tuppets.Tools;

/// <summary>Plays the real game with a server of its own and does what it is told, for pictures of whatever a player can get to.</summary>
public sealed class TourCommand : IToolCommand
{
    private const float FrameSeconds = 1 / 30f;
    /// <summary>
    /// In seconds of game time, counted by frames and not by the clock.
    /// </summary>
    private const float LongestStart = 120;

    public string Name => "tour";

    public string Help =>
        "plays the game by itself: [--size 1280x720] [--data FOLDER] [--village FILE] then steps like start tap:NAME tap:X,Y drag:X,Y,X,Y wheel:X,Y,NOTCHES type:TEXT key:Escape focus:X,Y camera:X,Y,Z,TILT,TURN,DEGREES hide wait:SECONDS picture:FILE";

    public int Run(IReadOnlyList<string> words)
    {
        var steps = words.ToList();
        // Takes the option and its value out of the list, so that only steps are left once all
        // options have been asked for.
        string Option(string name, string otherwise)
        {
            var at = steps.IndexOf("--" + name);
            if (at < 0)
                return otherwise;
            var value = steps[at + 1];
            steps.RemoveRange(at, 2);
            return value;
        }
        var size = Option("size", "1280x720").Split('x').Select(text => int.Parse(text, CultureInfo.InvariantCulture)).ToArray();
        // Made even when --data names another folder, and the only one deleted at the end; a
        // folder given by the user stays.
        var ownFolder = Directory.CreateTempSubdirectory("tour").FullName;
        try
        {
            var folder = Option("data", ownFolder);
            var village = Option("village", "") is { Length: > 0 } file ? new VillageFile(file) : null;
            Directory.CreateDirectory(folder);
            return Play(steps, size[0], size[1], folder, village);
        }
        finally
        {
            Directory.Delete(ownFolder, true);
        }
    }

    private static int Play(List<string> steps, int width, int height, string folder, VillageFile? village)
    {
        var isFaulty = false;
        // Declared first and therefore disposed last, after window and world, so the game has its
        // server to the end.
        using var server = ServerHost.Start(new ServerSettings { DatabaseFile = Path.Combine(folder, "parks.db"), Log = _ => { } });
        if (village != null)
        {
            // A village needs a user to belong to. This first world runs only until the server has
            // given it one, and is closed before the second opens on the same folder and finds the
            // settled park.
            using var first = Open(server, folder, width, height);
            while (Users() is not { User: not null })
                first.Step(FrameSeconds);
            village.Settle(server, Users()!.User.Id);
        }
        var world = Open(server, folder, width, height);
        world.Log.Written += (text, stack, kind) =>
        {
            // Plain messages are dropped and warnings are only printed; errors and exceptions also
            // turn the exit code to 1.
            if (kind is LogKind.Log)
                return;
            Console.WriteLine($"{kind}: {text}{(kind == LogKind.Exception ? "\n" + stack : "")}");
            isFaulty |= kind is LogKind.Error or LogKind.Exception;
        };
        using var window = new Window(world, new WindowSettings { Title = "Tuppets", FrameLimit = 0 });
        window.Step(FrameSeconds);
        village?.PlaceFigures(world);
        foreach (var step in steps)
        {
            // Only the first colon divides, so "type:a:b" types "a:b", and "hide" gets an empty
            // value.
            var colon = step.IndexOf(':');
            Do(colon < 0 ? step : step[..colon], colon < 0 ? "" : step[(colon + 1)..], window, world);
        }
        return isFaulty ? 1 : 0;
    }

    /// <summary>
    /// Null until the game has set up its services, which lets the loop in Play ask from the first
    /// frame on.
    /// </summary>
    private static IUserManager? Users() => ServiceLocator.Instance is null ? null : ServiceLocator.Get<IUserManager>();

    private static World Open(ServerHost server, string folder, int width, int height)
    {
        var world = new World(new WorldSettings
        {
            Resources = [Folders.Resources],
            DataFolder = folder,
            Assemblies = [typeof(ServiceManager).Assembly],
            ScreenWidth = width,
            ScreenHeight = height,
            DeviceTime = static () => DateTime.UtcNow,
            Seed = 1,
            IsDevelopment = true,
        });
        world.System<Web>().HoldsFrames = true;
        // The addresses must be in place before the scene loads, since the game begins to start up
        // with it.
        var values = world.System<ConfigOverrides>().Values;
        (values["remote/endpoint"], values["portal/endpoint"]) = (server.Endpoint, server.PortalEndpoint);
        world.Scenes.Load("default");
        return world;
    }

    private static void Do(string step, string value, Window window, World world)
    {
        var input = world.System<InputState>();
        switch (step)
        {
            case "start":
                // Until gives up silently after its limit; if the button is missing then, PlaceOf
                // throws.
                Until(() => world.Scenes.FindObject("start") is { ActiveInHierarchy: true });
                Wait(0.5f);
                Tap(PlaceOf("start"));
                Wait(1);
                break;
            case "tap":
                Tap(PlaceOf(value));
                Wait(0.5f);
                break;
            case "drag":
                var way = Numbers(value);
                var (from, to) = (Pixel(way[0], way[1]), Pixel(way[2], way[3]));
                // The mouse rests at the starting point for a frame before the button goes down,
                // so that the press belongs to what lies there.
                input.MoveMouse(from);
                Wait(FrameSeconds);
                input.SetButton(0, true);
                for (var share = 0f; share <= 1; share += 0.1f)
                {
                    input.MoveMouse(Vector2.Lerp(from, to, share));
                    Wait(FrameSeconds);
                }
                input.SetButton(0, false);
                Wait(FrameSeconds);
                break;
            case "wheel":
                var turn = Numbers(value);
                input.MoveMouse(Pixel(turn[0], turn[1]));
                Wait(FrameSeconds);
                input.TurnWheel(turn[2]);
                Wait(0.5f);
                break;
            case "type":
                input.Type(value);
                Wait(FrameSeconds * 2);
                break;
            case "key":
                // The name must match a Key exactly, capitals included, or parsing throws.
                input.SetKey(Enum.Parse<Key>(value), true);
                Wait(FrameSeconds * 2);
                input.SetKey(Enum.Parse<Key>(value), false);
                Wait(0.5f);
                break;
            case "focus":
                var cell = Numbers(value);
                ServiceLocator.Get<IMessageBus>().Publish(new FocusMessage(Cell.GetCell((int)cell[0], (int)cell[1], 0), world, false));
                Wait(FrameSeconds * 2);
                break;
            case "camera":
                var sight = Numbers(value);
                var camera = world.System<Cameras>().Main!;
                // Whatever else sits on the camera's object could move it again in the next frame.
                // No step turns these components back on, so the view stays for the steps that
                // follow.
                foreach (var mover in camera.Object.Components.Where(component => component != camera))
                    mover.Enabled = false;
                (camera.Object.Position, camera.Object.Rotation, camera.FieldOfView) = (new Vector3(sight[0], sight[1], sight[2]), Angles.FromEuler(sight[3], sight[4], 0), sight[5]);
                break;
            case "hide":
                foreach (var canvas in world.Scenes.FindAll<Canvas>())
                    canvas.Object.SetActive(false);
                break;
            case "wait":
                Wait(Numbers(value)[0]);
                break;
            case "picture":
                window.SavePicture(value);
                Wait(FrameSeconds);
                break;
            default:
                throw new FormatException($"\"{step}\" is no step.");
        }

        // Steps whole frames, rounding up: 0.5 seconds are 15 frames, 0.01 is one, 0 is none. The
        // thousandth taken off keeps rounding errors in the sum from adding a frame.
        void Wait(float seconds)
        {
            for (var passed = 0f; passed < seconds - 0.001f; passed += FrameSeconds)
                window.Step(FrameSeconds);
        }

        void Until(Func<bool> condition)
        {
            for (var passed = 0f; passed < LongestStart && !condition(); passed += FrameSeconds)
                window.Step(FrameSeconds);
        }

        // Moving, pressing and releasing each get frames of their own, because input that changes
        // twice between two frames could go unseen.
        void Tap(Vector2 pixel)
        {
            input.MoveMouse(pixel);
            Wait(FrameSeconds);
            input.SetButton(0, true);
            Wait(FrameSeconds * 2);
            input.SetButton(0, false);
            Wait(FrameSeconds);
        }

        // The active object of that name, or a place in canvas units from the upper left corner.
        Vector2 PlaceOf(string text)
        {
            // A comma marks coordinates, so a name with a comma in it can't be tapped.
            if (text.Contains(','))
                return Pixel(Numbers(text)[0], Numbers(text)[1]);
            var thing = world.Scenes.Roots.SelectMany(root => root.AllBelow<Component>()).Select(component => component.Object).FirstOrDefault(place => place.Name == text && place.Rect != null)
                ?? throw new InvalidOperationException($"There is no {text} to tap.");
            return world.System<Interface>().ToScreen(thing.Rect!.WorldArea.Center);
        }

        // Steps count y from the top, the screen from the bottom: on a canvas 720 high at scale 2,
        // "100,20" becomes pixel (200, 1400).
        Vector2 Pixel(float x, float y) => new Vector2(x, world.System<Interface>().Size.Y - y) * world.System<Interface>().Scale;
    }

    private static float[] Numbers(string text) => [.. text.Split(',').Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
}
