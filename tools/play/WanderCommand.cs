using System.Globalization;

namespace Tuppets.Tools;

/// <summary>Lets a wanderer play and tells what the game's log complains about, and which taps and drops it leaves without an answer.</summary>
public sealed class WanderCommand : IToolCommand
{
    public string Name => "wander";

    public string Help => "plays by itself, taps, drags and opens all it finds, and lists the errors, what got no answer and what it never reached: [--minutes 30] [--seed 1] " + PlayOptions.Help;

    public int Run(IReadOnlyList<string> words)
    {
        var options = new PlayOptions(words);
        var (seed, minutes) = (int.Parse(options.Take("seed") ?? "1", CultureInfo.InvariantCulture), double.Parse(options.Take("minutes") ?? "30", CultureInfo.InvariantCulture));
        using var game = new PlayedGame(options.Settings);
        var wanderer = new Wanderer(game, seed);
        wanderer.Play(TimeSpan.FromMinutes(minutes));
        return game.Surprises.Count + wanderer.Unanswered.Count > 0 ? 1 : 0;
    }
}
