/*
 * Searches the text at the head of each animation model for the names its events carry, and
 * reports those for which the tree has no resource. The two patterns at the end pick out the
 * names; a name missing in a clip is reported once for that clip.
 */
using System.Text.RegularExpressions;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Checks;

/// <summary>Sounds and held things that clips name exist.</summary>
public sealed partial class ClipEventCheck : IContentCheck
{
    public IEnumerable<Fault> Check(ContentTree tree)
    {
        foreach (var path in tree.Paths.Where(p => p.StartsWith("resources/Animations/", StringComparison.Ordinal) && p.EndsWith(".glb", StringComparison.Ordinal)))
        {
            var text = ModelText.Read(tree.FullSourceOf(path));
            // "filenames|step,splash#" gives "step" and "splash". Spaces around a comma would stay
            // part of the name.
            foreach (var sound in Sounds().Matches(text).SelectMany(m => m.Groups[1].Value.Split(',')).Distinct())
                if (!tree.HasResource("Sounds/" + sound))
                    yield return tree.FaultIn(path, $"There is no sound \"{sound}\".");
            foreach (var thing in Things().Matches(text).Select(m => m.Groups[1].Value).Distinct())
                if (!tree.HasResource("Models/Tools/" + thing))
                    yield return tree.FaultIn(path, $"There is no tool \"{thing}\".");
        }
    }

    [GeneratedRegex(@"filenames\|([^""#]+)")]
    private static partial Regex Sounds();

    /// <summary>
    /// The key is matched letter for letter as it stands here, and the name ends before the next
    /// quote or "#".
    /// </summary>
    [GeneratedRegex(@"assedId\|([^""#]+)")]
    private static partial Regex Things();
}
