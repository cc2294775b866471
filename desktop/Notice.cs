using System.IO;
using System.Runtime.InteropServices;
using Engine;

namespace Tuppets.Desktop;

/// <summary>Tells the player something before the game starts, who may have no console to read it in.</summary>
internal static class Notice
{
    public const string Title = "Tuppets";
    private const string Icon = "Atlas/Cards/constructions/construction_campfire.png";

    public static WindowSettings Frame(Options options, bool isFullScreen = false, bool isMaximised = false)
    {
        var icon = Path.Combine(Folders.Resources, Icon);
        return new()
        {
            Title = Title,
            IsFullScreen = isFullScreen,
            IsMaximised = isMaximised,
            IsScaled = options is { HasSize: false, Picture: "" },
            Icon = File.Exists(icon) ? File.ReadAllBytes(icon) : null,
            Refused = text => Tell(Console.Error, text),
        };
    }

    /// <param name="picture">A file for a run that nobody watches: it gets what the window shows, and nobody is waited for.</param>
    /// <returns>False when the player has closed the window instead of answering.</returns>
    public static bool Show(World world, Window window, string title, string text, string picture)
    {
        Console.Error.WriteLine(text);
        world.Scenes.Load("notice");
        window.Step();
        world.Scenes.FindObject("title")!.Find("label")!.Get<Label>()!.Text = title;
        world.Scenes.FindObject("notice text")!.Get<Label>()!.Text = text;
        var isRead = picture.Length > 0;
        world.Scenes.Find<Button>()!.Clicked += () => isRead = true;
        if (isRead)
            window.SavePicture(picture);
        var input = world.System<InputState>();
        while (window.Step())
        {
            if (isRead || input.IsBackReleased || input.WentUp(Key.Return))
                return true;
        }
        return false;
    }

    /// <summary>In a window of its own: there will be no game, and nothing is kept.</summary>
    public static void ShowAlone(Options options, string text)
    {
        using var world = new World(new WorldSettings { Resources = [Folders.Resources], ScreenWidth = options.Width, ScreenHeight = options.Height });
        using var window = new Window(world, Frame(options));
        Show(world, window, Title, text, options.Picture);
    }

    /// <summary>Where there can be no window of the game's own. On Windows the program has no console, unless the SDK has started it.</summary>
    public static void Tell(TextWriter console, string text)
    {
        console.WriteLine(text);
        if (OperatingSystem.IsWindows() && GetConsoleWindow() == 0)
            _ = MessageBox(0, text, Title, 0);
    }

    [DllImport("kernel32")]
    private static extern nint GetConsoleWindow();

    [DllImport("user32", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    private static extern int MessageBox(nint owner, string text, string title, uint kind);
}
