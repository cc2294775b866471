using System.IO;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Sounds;

/// <summary>Every sound can be asked for by the name of its file; names.txt holds the names that the game has for some of them.</summary>
public sealed class SoundList : IContentText
{
    const string Names = "sounds/names.txt";

    public void Add(ContentTree tree)
    {
        var files = ResourceList.Below(tree, "Sounds").Select(path => (Name: path["Sounds/".Length..], Url: path)).ToList();
        ResourceList.Add(tree, "sounds.xml", "sound", files.Concat(OtherNames(tree, [.. files.Select(f => f.Name)])));
    }

    static IEnumerable<(string, string)> OtherNames(ContentTree tree, HashSet<string> known)
    {
        string table = tree.Folders.Full(Names);
        string[] lines = File.Exists(table) ? File.ReadAllLines(table) : [];
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i].Split('\t') is not [var name, var file] || !known.Contains(file))
                throw new FaultException(new("content/" + Names, i + 1, 1, $"\"{lines[i]}\": a line is a name, a tab and the name of a sound."));
            yield return (name, "Sounds/" + file);
        }
    }
}
