namespace Tuppets.Tools;

/// <summary>Plays the real game with a server of its own and does what it is told, for pictures of whatever a player can get to.</summary>
public sealed class TourCommand : IToolCommand
{
    public string Name => "tour";

    public string Help => $"plays the game by itself: {PlayOptions.Help} STEP...; without a step it lists them";

    public int Run(IReadOnlyList<string> words)
    {
        var options = new PlayOptions(words);
        if (options.Rest.Count == 0)
        {
            Console.WriteLine(Tour.Help);
            return 0;
        }
        using var game = new PlayedGame(options.Settings with { IsShown = true });
        game.Step();
        options.Village?.PlaceFigures(game.World);
        options.Rest.ForEach(new Tour(game).Do);
        return game.Surprises.Count > 0 ? 1 : 0;
    }
}
