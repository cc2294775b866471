/*
 * Starts a played game, builds the named templates in it, and then either leaves the window open
 * or carries out a list of steps that ends in a picture.
 */
namespace Tuppets.Tools;

/// <summary>Opens templates in a window, or saves a picture of them.</summary>
public sealed class ShowCommand : IToolCommand
{
    public string Name => "show";

    public string Help => "shows templates: PATH... [--size 1280x720] [--behind PICTURE] [--tap X,Y|NAME]... [--press X,Y|NAME] [--hover "
        + "X,Y|NAME] [--wait SECONDS] [--picture FILE] [--resources FOLDER]";

    public int Run(IReadOnlyList<string> words)
    {
        var options = new PlayOptions(words);
        var (picture, behind, wait) = (options.Take("picture"), options.Take("behind"), options.Take("wait") ?? "0.7");
        var (resources, steps) = (new List<string>(), new List<string>());
        while (options.Take("resources") is { } folder)
            resources.Add(folder);
        // The steps are grouped by kind, not by their order in the words: taps first, then hovers,
        // then presses.
        foreach (var (option, step) in new[] { ("tap", "tap"), ("hover", "move"), ("press", "grab") })
        {
            while (options.Take(option) is { } place)
                steps.AddRange("wait:0.5", $"{step}:{place}");
        }

        using var game = PlayedGame.Start(options.Settings with { Resources = resources, Park = park => park.NoQuests() });
        var templates = new ShownTemplates(game);
        var window = game.Show();
        if (behind != null)
            ShownTemplates.PutBehind(behind);
        options.Rest.ForEach(path => templates.Build(path));
        // Without a picture the collected steps are not carried out.
        if (picture is null)
        {
            window.FrameLimit = 30;
            window.Run();
            return 0;
        }
        // "--tap 5,6 --picture a.png" becomes wait:0.5, tap:5,6, wait:0.7, picture:a.png.
        steps.AddRange("wait:" + wait, "picture:" + picture);
        steps.ForEach(new Tour(game).Do);
        return game.Surprises.Count > 0 ? 1 : 0;
    }
}
