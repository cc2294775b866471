/*
 * Checks each animation graph in the tree against itself and against the clips. The names of its
 * states are gathered first; then the states of activities and the targets of animations are
 * looked up among them, and each animation is looked up in every set of the graph. Get turns a
 * missing attribute into an empty text, so gaps don't throw.
 */
using System.Xml.Linq;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Checks;

/// <summary>Animation graphs lead nowhere but to their own states, and every clip exists for all figures.</summary>
public sealed class GraphCheck : IContentCheck
{
    public IEnumerable<Fault> Check(ContentTree tree)
    {
        foreach (var path in tree.Paths.Where(p => p.EndsWith(".graph.xml", StringComparison.Ordinal)))
        {
            var graph = tree.Xml(path).Root!;
            var states = graph.Elements("state").Select(s => Get(s, "name")).ToHashSet();
            // An activity that lists no states yields one empty name, which is reported too,
            // unless some state has no name itself.
            foreach (var activity in graph.Elements("activity"))
                foreach (var state in Words(activity, "states").DefaultIfEmpty("").Except(states))
                    yield return tree.FaultAt(path, activity, $"{Get(activity, "name")}: there is no state \"{state}\".");
            foreach (var animation in graph.Elements("state").Elements("animation"))
            {
                if (Get(animation, "target") is { Length: > 0 } target && !states.Contains(target))
                    yield return tree.FaultAt(path, animation, $"There is no state \"{target}\".");
                // With sets "man woman", the animation "walk" needs both man/walk.glb and
                // woman/walk.glb.
                foreach (var set in Words(graph, "sets").Where(set => !tree.Has($"resources/Animations/{set}/{Get(animation, "name")}.glb")))
                    yield return tree.FaultAt(path, animation, $"\"{set}\" has no clip \"{Get(animation, "name")}\".");
            }
        }
    }

    private static string Get(XElement element, string name) => element.Attribute(name)?.Value ?? "";

    private static string[] Words(XElement element, string name) => Get(element, name).Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
