using System.Globalization;
using System.IO;

namespace Tuppets.Tools;

/// <summary>Lets a wanderer play and tells what the game's log complains about.</summary>
public sealed class WanderCommand : IToolCommand
{
    public string Name => "wander";

    public string Help => "plays by itself, taps, drags and opens all it finds, and lists the errors and what it has reached: [--minutes 30] [--seed 1] [--village all] [--data FOLDER]";

    public int Run(IReadOnlyList<string> words)
    {
        string Option(string name, string otherwise) => words.SkipWhile(word => word != "--" + name).ElementAtOrDefault(1) ?? otherwise;
        var ownFolder = Directory.CreateTempSubdirectory("wander").FullName;
        try
        {
            var folder = Option("data", ownFolder);
            if (Option("village", "") == FullVillage.Name)
                PlayedGame.Settle(folder, FullVillage.Build);
            using var game = new PlayedGame(folder, 1280, 720, isShown: false);
            new Wanderer(game, int.Parse(Option("seed", "1"), CultureInfo.InvariantCulture)).Play(TimeSpan.FromMinutes(double.Parse(Option("minutes", "30"), CultureInfo.InvariantCulture)));
            return game.Faults.Count > 0 ? 1 : 0;
        }
        finally
        {
            Directory.Delete(ownFolder, true);
        }
    }
}
