using System.IO;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Sounds;

/// <summary>
/// Every sound can be asked for by the name of its file; names.txt holds the names that the game has for some of them.
/// How far their pitch wanders stands beside them.
/// </summary>
public sealed class SoundList : IContentText
{
    private const string Names = "sounds/names.txt";

    public void Add(ContentTree tree)
    {
        var files = ResourceList.Below(tree, "Sounds").Select(path => (Name: path["Sounds/".Length..], Url: path)).ToList();
        var known = files.Select(f => f.Name).ToHashSet();
        ResourceList.Add(tree, "sounds.xml", "sound", files.Concat(OtherNames(tree, known)));
        var varied = SoundBaker.Recipes.Select(made => made.Recipe).Where(recipe => recipe.Vary > 0 && known.IsSupersetOf(recipe.Files)).OrderBy(recipe => recipe.Name, StringComparer.Ordinal).ToList();
        if (varied.Count > 0)
            tree.AddText("resources/Sounds/sounds.tsv", string.Concat(varied.Select(recipe => $"{recipe.Name}\t{recipe.Vary}\n").Prepend("name\tvary\n")));
    }

    private static IEnumerable<(string, string)> OtherNames(ContentTree tree, HashSet<string> known)
    {
        var table = tree.Folders.Full(Names);
        var lines = File.Exists(table) ? File.ReadAllLines(table) : [];
        for (var i = 0; i < lines.Length; i++)
        {
            if (lines[i].Split('\t') is not [var name, var file] || !known.Contains(file))
                throw new FaultException(new("content/" + Names, i + 1, 1, $"\"{lines[i]}\": a line is a name, a tab and the name of a sound."));
            yield return (name, "Sounds/" + file);
        }
    }
}
