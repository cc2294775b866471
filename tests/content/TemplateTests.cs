using System.IO;
using Engine;

namespace Tuppets.Content.Tests;

public class TemplateTests
{
    /// <summary>Every word of every template means something: components, members, pictures, sounds, other templates.</summary>
    [Fact]
    public void Templates_are_sound()
    {
        var root = FindRoot();
        using var world = new World(new WorldSettings
        {
            Resources = [Path.Combine(root, "content/resources"), Path.Combine(root, "artifacts/resources")],
            Assemblies = [typeof(Core.ServiceManager).Assembly],
        });
        var faults = new HashSet<string>();
        foreach (var file in world.Assets.Files<Template>().Where(file => IsTemplate(file.Path)))
        {
            foreach (var fault in world.Assets.Load<Template>(file.Path[..^".xml".Length])!.Faults)
                faults.Add(fault.ToString());
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Order()));
    }

    private static bool IsTemplate(string path) =>
        ((path.StartsWith("Prefabs/", StringComparison.Ordinal) && !path.Contains("/Samples/", StringComparison.Ordinal)) || path.StartsWith("Scenes/", StringComparison.Ordinal)) && path.Count(c => c == '.') == 1;

    private static string FindRoot()
    {
        var place = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(place!.FullName, "Game.slnx")))
            place = place.Parent;
        return place.FullName;
    }
}
