using System.Globalization;

namespace Tuppets.Tools;

/// <summary>Plays the story from its beginning, or on from a kept park, and tells when each level came and which arrows lead astray.</summary>
public sealed class CampaignCommand : IToolCommand
{
    public string Name => "campaign";

    public string Help => "plays the story as a sensible player would, to its end or to a level, and tells the pace and which quests' arrows lead astray: [--until LEVEL] [--data FOLDER] [--tell quests|all]";

    public int Run(IReadOnlyList<string> words)
    {
        var options = new PlayOptions(words);
        var (until, tell) = (options.Take("until"), options.Take("tell"));
        if (options.Rest.Count > 0)
            throw new PlayFailure($"What is {options.Rest[0]}? {Help}");
        using var game = PlayedGame.Start(new PlaySettings { Folder = options.Settings.Folder, HasGifts = true });
        var campaign = new Campaign(game) { TellLevel = Console.WriteLine, TellQuest = tell == null ? null : Console.WriteLine, TellDeed = tell == "all" ? Console.WriteLine : null };
        campaign.Play(until == null ? null : int.Parse(until, CultureInfo.InvariantCulture));
        return campaign.Astray.Count == 0 ? 0 : 1;
    }
}
