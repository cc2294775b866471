/*
 * Checks the game's XML templates without playing: one test loads them in a World and gathers
 * their faults, the other compares the function names in attributes with the methods of
 * components. Both collect what they find before they assert, so one failure shows the whole list.
 */
using System.IO;
using System.Xml;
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
        // The World gets the source resources as well as the built ones, and the game's assembly,
        // where templates find their components.
        using var world = new World(new WorldSettings { Resources = [Path.Combine(folders.Sources, "resources"), folders.Resources], Assemblies = [typeof(Core.ServiceManager).Assembly] });
        // Other XML lies in the same folders, so the root element decides what is a template. Load
        // wants the path without its ending: "a/b.xml" is loaded as "a/b". The set tells a fault
        // once when several templates lead to it.
        var faults = world.Assets.Files<Template>()
            .Where(file => XDocument.Parse(file.Text).Root!.Name.LocalName is "object" or "use")
            .SelectMany(file => world.Assets.Load<Template>(file.Path[..^".xml".Length])!.Faults)
            .Select(fault => fault.ToString()).ToHashSet();
        Assert.True(faults.Count == 0, string.Join('\n', faults.Order()));
    }

    /// <summary>What a button calls is found by name when it is clicked, often above its own template; a misspelt one would do nothing.</summary>
    [Fact]
    public void Buttons_call_what_some_component_can()
    {
        // GetMethods gives public methods, inherited ones included, so a private method counts as
        // unknown. Only the name is compared, not the parameters.
        var operations = new[] { typeof(World).Assembly, typeof(Core.ServiceManager).Assembly }.SelectMany(assembly => assembly.GetTypes())
            .Where(type => type.IsAssignableTo(typeof(Component))).SelectMany(type => type.GetMethods()).Select(method => method.Name).ToHashSet();
        var folder = Path.Combine(ContentFolders.Find().Sources, "resources");
        // SetLineInfo is needed for the line number in the message; without it the number would be
        // 0.
        var unknown = Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
            .SelectMany(file => XDocument.Load(file, LoadOptions.SetLineInfo).Descendants().Attributes()
                .Where(attribute => attribute.Name.LocalName.EndsWith("Function", StringComparison.Ordinal) || attribute.Name.LocalName == "functionName")
                .Where(attribute => !operations.Contains(attribute.Value))
                .Select(attribute => $"{Path.GetRelativePath(folder, file)}({((IXmlLineInfo)attribute).LineNumber}): no component can {attribute.Value}"))
            .ToList();
        Assert.True(unknown.Count == 0, string.Join('\n', unknown));
    }
}
