/*
 * Reads what a figure can do, its activities and its states with their animations, from an XML
 * asset into config objects. Names are only copied: whether a target or a state of an activity
 * exists shows later, when AutoAnimationStateCollection looks it up.
 */
using Engine;

namespace Hollbek.Animations.Config;

internal sealed class AutoAnimationConfigReader : IAssetReader<AutoAnimationConfig>
{
    public IReadOnlyList<string> Endings { get; } = [".graph.xml"];

    public AutoAnimationConfig Read(AssetFile file, World world) => DataElement.Read(file, "animations", graph =>
    {
        // The sets of clips that must have all of these are for the content's checks.
        _ = graph.Text("sets", "");
        // The order of the asset is kept and matters: the first state of an activity is its usual
        // one, and later searches take the first match.
        return new AutoAnimationConfig
        {
            Activities = [.. graph.Children("activity").Select(activity => new AutoAnimationActivityConfig
            {
                Name = activity.Text("name"),
                States = [.. activity.Text("states").Split(' ', StringSplitOptions.RemoveEmptyEntries)],
            })],
            States = [.. graph.Children("state").Select(state => new AutoAnimationStateConfig
            {
                Name = state.Text("name"),
                Animations = [.. state.Children("animation").Select(ReadAnimation)],
            })],
        };
    });

    /// <summary>
    /// A property without text is left out, so that GetProperty returns its caller's default
    /// instead of converting an empty text.
    /// </summary>
    private static AutoAnimationAnimConfig ReadAnimation(DataElement element) => new()
    {
        Name = element.Text("name"),
        TargetSate = element.Text("target", ""),
        Group = element.Text("group", ""),
        Properties = new AutoAnimationPropertyCollection
        {
            Properties = [.. AutoAnimationPropertyCollection.Keys
                .Select(key => new AutoAnimationProperty { Key = key, Value = element.Text(key, "") })
                .Where(property => property.Value.Length > 0)],
        },
    };
}
