/*
 * Gives a test server its own tables folder, made from the default one, in which a callback has
 * rewritten new_player.json before the server reads it.
 */
using System.IO;
using Newtonsoft.Json.Linq;
using Tuppets.Server;

namespace Tuppets.Tests.Play;

internal static class Tables
{
    /// <summary>A copy of the game's own tables in which new players begin differently.</summary>
    public static string ForPlayer(string folder, Action<JObject> change)
    {
        var tables = Directory.CreateDirectory(Path.Combine(folder, "tables")).FullName;
        // Subfolders are not copied. File.Copy does not overwrite, so a second call with the same
        // folder would throw.
        foreach (var file in Directory.GetFiles(new ServerSettings().TablesFolder))
            File.Copy(file, Path.Combine(tables, Path.GetFileName(file)));
        var place = Path.Combine(tables, "new_player.json");
        var player = JObject.Parse(File.ReadAllText(place));
        change(player);
        File.WriteAllText(place, player.ToString());
        return tables;
    }
}
