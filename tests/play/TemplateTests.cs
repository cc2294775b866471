/*
 * Loads the scene templates among the game's assets and fails with a list of the faults that
 * loading noted in them.
 */
using Engine;
using Tuppets.Desktop;

namespace Tuppets.Tests.Play;

public class TemplateTests
{
    /// <summary>Every element, attribute, picture, text style and target that a template names exists.</summary>
    [Fact]
    public void All_scene_templates_are_read_without_a_fault()
    {
        using var world = new World(new WorldSettings { Resources = [Folders.Resources], Assemblies = [typeof(Core.ServiceManager).Assembly] });
        // Files with another root element are passed over. Load wants the path without its
        // extension, hence the cut of four characters.
        var faults = world.Assets.Files<Template>()
            .Where(file => System.Xml.Linq.XDocument.Parse(file.Text).Root!.Name.LocalName is "object" or "use")
            .SelectMany(file => world.Assets.Load<Template>(file.Path[..^".xml".Length])!.Faults)
            .Select(fault => fault.ToString()).ToArray();
        Assert.True(faults.Length == 0, string.Join("\n", faults));
    }
}
