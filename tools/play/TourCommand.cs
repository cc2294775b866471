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
        using var game = new PlayedGame(options.Settings with { IsShown = true }) { IsWatched = Environment.GetEnvironmentVariable("NO_SCREEN") == null };
        game.Step();
        options.Village?.PlaceFigures(game.World);
        var tour = new Tour(game);
        var isOpen = options.Rest.Remove("-");
        options.Rest.ForEach(tour.Do);
        if (isOpen)
            Listen(tour);
        return game.Surprises.Count > 0 ? 1 : 0;
    }

    // One game stays open while somebody looks at pictures and decides. A line holds steps, "ok" answers that they are done.
    private static void Listen(Tour tour)
    {
        while (Console.ReadLine() is { } line)
        {
            try
            {
                line.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList().ForEach(tour.Do);
            }
            catch (PlayFailure failure)
            {
                Console.WriteLine(failure.Message);
            }
            Console.WriteLine("ok");
        }
    }
}
