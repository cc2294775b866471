using Engine;

namespace Tuppets.Desktop;

/// <summary>Tells the player something before the game starts, who may have no console to read it in.</summary>
internal static class Notice
{
    /// <param name="picture">A file for a run that nobody watches: it gets what the window shows, and nobody is waited for.</param>
    /// <returns>False when the player has closed the window instead of answering.</returns>
    public static bool Show(World world, Window window, string text, string picture)
    {
        Console.Error.WriteLine(text);
        world.Scenes.Load("notice");
        window.Step();
        world.Scenes.FindObject("notice text")!.Get<Label>()!.Text = text;
        var isRead = picture.Length > 0;
        world.Scenes.Find<Button>()!.Clicked += () => isRead = true;
        if (isRead)
            window.SavePicture(picture);
        while (window.Step())
        {
            if (isRead)
                return true;
        }
        return false;
    }
}
