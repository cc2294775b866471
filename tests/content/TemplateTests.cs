using System.Xml.Linq;
using Engine;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Tests;

public class TemplateTests
{
    /// <summary>Every word of every template means something: components, members, pictures, sounds, other templates.</summary>
    [Fact]
    public void Templates_are_sound()
    {
        var folders = ContentFolders.Find();
        using var world = new World(new WorldSettings { Resources = [System.IO.Path.Combine(folders.Sources, "resources"), folders.Resources], Assemblies = [typeof(Core.ServiceManager).Assembly] });
        var faults = world.Assets.Files<Template>()
            .Where(file => XDocument.Parse(file.Text).Root!.Name.LocalName is "object" or "use")
            .SelectMany(file => world.Assets.Load<Template>(file.Path[..^".xml".Length])!.Faults)
            .Select(fault => fault.ToString()).ToHashSet();
        Assert.True(faults.Count == 0, string.Join('\n', faults.Order()));
    }
}
