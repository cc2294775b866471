using System.IO;

namespace Tuppets.Desktop;

/// <summary>Finds the program's content: beside it once it is installed, among the build's results before.</summary>
public static class Folders
{
    public static string Resources => Find("resources");

    private static string Find(string name)
    {
        for (var place = new DirectoryInfo(AppContext.BaseDirectory); place != null; place = place.Parent)
        {
            var found = Path.Combine(place.FullName, name);
            if (Directory.Exists(found))
                return found;
        }
        throw new DirectoryNotFoundException($"The game's folder \"{name}\" is missing.");
    }
}
