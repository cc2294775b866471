/*
 * Compares the class names that game code, templates and service rows give as text with the types
 * in the game's assembly. Names without a type must stand in awaited.txt, and names in that list
 * must have no type yet. So the list has to change together with the code, in both directions.
 */
using System.IO;
using System.Text.RegularExpressions;
using Tuppets.App;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Tests;

/// <summary>A class that is asked for by name and isn't there is passed over in silence, so each one has to be owned up to in a list.</summary>
public partial class AwaitedNameTests
{
    [Fact]
    public void Each_name_finds_its_class_or_is_awaited()
    {
        string root = Path.Combine(ContentFolders.Find().Sources, "..");
        // Short and full names both go in, since callers may use either.
        var types = typeof(ServiceRows).Assembly.GetTypes().SelectMany(type => new[] { type.Name, type.FullName }).ToHashSet();
        var inCode = Directory.GetFiles(Path.Combine(root, "game"), "*.cs", SearchOption.AllDirectories).SelectMany(file => InCode().Matches(File.ReadAllText(file)));
        var inTemplates = Directory.GetFiles(Path.Combine(root, "content/resources"), "*.xml", SearchOption.AllDirectories).SelectMany(file => InTemplates().Matches(File.ReadAllText(file)));
        var missing = inCode.Concat(inTemplates).Select(match => match.Groups[1].Value)
            .Concat(ServiceRows.All.SelectMany(row => new[] { row.Service, row.Implementation }))
            .Where(name => !types.Contains(name)).ToList();
        string[] awaited = File.ReadAllLines(Path.Combine(root, "tests/play/awaited.txt"));

        Assert.True(!missing.Except(awaited).Any(), "No class has these names: " + string.Join(' ', missing.Except(awaited)));
        Assert.True(!awaited.Any(types.Contains), "These exist by now. Take them out of awaited.txt and make them with new: " + string.Join(' ', awaited.Where(types.Contains)));
        // The list must be in ordinal order, so an entry added at the wrong place fails too.
        Assert.Equal(awaited.Order(StringComparer.Ordinal), awaited);
    }

    /// <summary>
    /// The lookbehind leaves out "new CreateEntityCommand(", so only plain calls of that name are
    /// searched. Group 1 is the name after the opening quote.
    /// </summary>
    [GeneratedRegex("""(?:AddFeature\(|Features\.\w+<[\w.]+>\(|AddWorkingPlaces?\(entity, |(?<!new )\bCreateEntityCommand\()"(\w+)""")]
    private static partial Regex InCode();

    [GeneratedRegex("""<NeedsWindow Window="(\w+)""")]
    private static partial Regex InTemplates();
}
