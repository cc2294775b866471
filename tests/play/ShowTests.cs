/*
 * Builds and destroys each template below "Prefabs/" in a running game, so that one which can't be
 * built fails the test.
 */
using Engine;

namespace Tuppets.Tests.Play;

public sealed class ShowTests
{
    [Fact]
    public void Every_template_can_be_shown()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var templates = new ShownTemplates(game);
        var paths = game.World.Assets.Files<Template>().Where(file => file.Path.StartsWith("Prefabs/", StringComparison.Ordinal)).Select(file => file.Path[..^".xml".Length]).ToArray();
        // Guards against an empty list, with which the loop would pass without building anything.
        Assert.Contains("Prefabs/UI/LoadingScreen", paths);
        foreach (var path in paths)
            templates.Build(path).Destroy();
    }
}
