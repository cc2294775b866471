using System.Globalization;
using System.IO;
using System.Numerics;
using Engine;

namespace Tuppets.Tools;

/// <summary>Plays the real game with a server of its own and does what it is told, for pictures of whatever a player can get to.</summary>
public sealed class TourCommand : IToolCommand
{
    public string Name => "tour";

    public string Help =>
        "plays the game by itself: [--size 1280x720] [--data FOLDER] [--village FILE|all] then steps like start tap:NAME tap:X,Y drag:X,Y,X,Y wheel:X,Y,NOTCHES type:TEXT key:Escape focus:X,Y camera:X,Y,Z,TILT,TURN,DEGREES hide stage:N state:NAME wait:SECONDS picture:FILE";

    public int Run(IReadOnlyList<string> words)
    {
        var steps = words.ToList();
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
        var ownFolder = Directory.CreateTempSubdirectory("tour").FullName;
        try
        {
            var folder = Option("data", ownFolder);
            return Play(steps, size[0], size[1], folder, Option("village", ""));
        }
        finally
        {
            Directory.Delete(ownFolder, true);
        }
    }

    private static int Play(List<string> steps, int width, int height, string folder, string village)
    {
        var file = village.Length > 0 && village != FullVillage.Name ? new VillageFile(village) : null;
        if (village == FullVillage.Name)
            PlayedGame.Settle(folder, FullVillage.Build);
        else if (file != null)
            PlayedGame.Settle(folder, file.Settle);
        using var game = new PlayedGame(folder, width, height);
        game.Wait(PlayedGame.FrameSeconds);
        file?.PlaceFigures(game.World);
        foreach (var step in steps)
        {
            var colon = step.IndexOf(':');
            Do(colon < 0 ? step : step[..colon], colon < 0 ? "" : step[(colon + 1)..], game);
        }
        return game.Faults.Count > 0 ? 1 : 0;
    }

    private static void Do(string step, string value, PlayedGame game)
    {
        var (world, input) = (game.World, game.Input);
        switch (step)
        {
            case "start":
                game.Enter();
                break;
            case "tap":
                game.Tap(PlaceOf(value));
                game.Wait(0.5f);
                break;
            case "drag":
                var way = Numbers(value);
                game.Drag(Pixel(way[0], way[1]), Pixel(way[2], way[3]));
                break;
            case "wheel":
                var turn = Numbers(value);
                input.MoveMouse(Pixel(turn[0], turn[1]));
                game.Wait(PlayedGame.FrameSeconds);
                input.TurnWheel(turn[2]);
                game.Wait(0.5f);
                break;
            case "type":
                input.Type(value);
                game.Wait(PlayedGame.FrameSeconds * 2);
                break;
            case "key":
                game.Press(Enum.Parse<Key>(value));
                break;
            case "focus":
                var cell = Numbers(value);
                game.LookAt((int)cell[0], (int)cell[1]);
                break;
            case "camera":
                var sight = Numbers(value);
                var camera = world.System<Cameras>().Main!;
                foreach (var mover in camera.Object.Components.Where(component => component != camera))
                    mover.Enabled = false;
                (camera.Object.Position, camera.Object.Rotation, camera.FieldOfView) = (new Vector3(sight[0], sight[1], sight[2]), Angles.FromEuler(sight[3], sight[4], 0), sight[5]);
                break;
            case "hide":
                foreach (var canvas in world.Scenes.FindAll<Canvas>())
                    canvas.Object.SetActive(false);
                break;
            case "stage" or "state":
                BuildingLooks.Show(game, step, value);
                break;
            case "wait":
                game.Wait(Numbers(value)[0]);
                break;
            case "picture":
                game.Window!.SavePicture(value);
                game.Wait(PlayedGame.FrameSeconds);
                break;
            default:
                throw new FormatException($"\"{step}\" is no step.");
        }

        // The active object of that name, or a place in canvas units from the upper left corner.
        Vector2 PlaceOf(string text)
        {
            if (text.Contains(','))
                return Pixel(Numbers(text)[0], Numbers(text)[1]);
            var thing = world.Scenes.Roots.SelectMany(root => root.AllBelow<Component>()).Select(component => component.Object).FirstOrDefault(place => place.Name == text && place.Rect != null)
                ?? throw new InvalidOperationException($"There is no {text} to tap.");
            return world.System<Interface>().ToScreen(thing.Rect!.WorldArea.Center);
        }

        Vector2 Pixel(float x, float y) => new Vector2(x, world.System<Interface>().Size.Y - y) * world.System<Interface>().Scale;
    }

    private static float[] Numbers(string text) => [.. text.Split(',').Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
}
