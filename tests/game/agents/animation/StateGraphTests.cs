/*
 * Checks the graph of animation states without any figure: finding transitions, merging configs,
 * choosing a state for an activity and reading properties. Make parses a short notation into a
 * graph, while Anim and State build single configs and are also used by the other animation tests.
 * An animation with a target is an edge of the graph, and a way is the list of animations to play
 * one after another.
 */
using Hollbek.Animations.Config;

namespace Hollbek.Animations.Tests;

public class StateGraphTests
{
    // Written as "state: animation>target".
    [Theory]
    [InlineData("a: ab>b ac>c, b: bc>c, c:", "ac")]
    [InlineData("a: ab>b, b: bc>c, c:", "ab bc")]
    [InlineData("a: ab>b ad>d, b: bc>c, d: dc>c, c:", "ab bc")]
    [InlineData("a: ab>b, b: ba>a, c:", null)]
    [InlineData("a: aa>a, c:", null)]
    public void The_way_with_the_fewest_transitions_is_found(string states, string? expected)
    {
        var way = Make(states).FindTransition("a", "c");
        Assert.Equal(expected, way == null ? null : string.Join(' ', way.Select(animation => animation.Name)));
    }

    [Fact]
    public void Graphs_merge_and_the_first_one_counts()
    {
        var shared = Anim("wave");
        var graph = new AutoAnimationStateCollection();
        graph.AddConfig(State("a", shared, shared, Anim("nod")));
        graph.AddConfig(State("a", shared, Anim("jump")));
        graph.AddConfig(State("b", Anim("wave"), Anim("sleep")));
        // State "a" is given the same object three times and keeps it once. The "wave" of "b" is
        // an object of its own in another state, so it stays, but a search by name returns the
        // first.
        Assert.Equal("wave nod jump wave sleep", string.Join(' ', graph.Animations.Select(animation => animation.Name)));
        Assert.Same(shared, graph.GetAnimation("wave"));
        Assert.Equal("b", graph.GetStateNameContainingAnimation("sleep"));
        Assert.Contains("'fly' is unknown by the AutoAnimationController!", Assert.Throws<KeyNotFoundException>(() => graph.GetAnimation("fly")).Message);
    }

    [Fact]
    public void An_activity_takes_the_state_that_the_current_one_leads_to_by_its_group()
    {
        var graph = new AutoAnimationStateCollection();
        graph.AddConfig(State("first", Anim("rest", group: "nowhere")));
        graph.AddConfig(State("second", Anim("chat", group: "bench")));
        graph.AddConfig(State("start", Anim("go", target: "bench")));
        graph.AddConfig(new AutoAnimationConfig { Activities = [new() { Name = "talking", States = ["missing", "first", "second"] }, new() { Name = "resting", States = ["first"] }] });
        // "missing" is not in the graph and is passed over. "go" targets "bench", which is the
        // group of "chat" and not a state name, so "second" wins although "first" is listed
        // earlier.
        Assert.Equal("second", graph.GetStateSupportingActivity("talking", graph.GetState("start")).Name);
        // Nothing leads from "start" to "first", but it is the only state of the activity and is
        // returned all the same.
        Assert.Equal("first", graph.GetStateSupportingActivity("resting", graph.GetState("start")).Name);
        Assert.True(graph.StateSupportsActivity("second", "talking"));
        Assert.False(graph.StateSupportsActivity("second", "unknown"));
    }

    [Fact]
    public void Properties_are_read_once_and_only_as_one_type()
    {
        var properties = Anim("idle").Properties;
        // The default is not remembered: once the property has been added, the next call reads
        // 2.5.
        Assert.Equal(0.5f, properties.GetProperty("chance", 0.5f));
        properties.Properties.Add(new AutoAnimationProperty { Key = "chance", Value = "2.5" });
        Assert.Equal(2.5f, properties.GetProperty("chance", 0f));
        properties.Properties[0].Value = "7";
        // The value was kept as a float on the first successful read. Later changes to the text go
        // unnoticed, and asking for a string throws.
        Assert.Equal(2.5f, properties.GetProperty("chance", 0f));
        Assert.Throws<InvalidCastException>(() => properties.GetProperty("chance", "none"));
    }

    /// <summary>
    /// Properties are given as pairs of key and text, just as they would stand in a config;
    /// GetProperty converts them on reading.
    /// </summary>
    internal static AutoAnimationAnimConfig Anim(string name, string target = "", string group = "", params (string Key, string Value)[] properties) => new()
    {
        Name = name,
        TargetSate = target,
        Group = group,
        Properties = new AutoAnimationPropertyCollection { Properties = [.. properties.Select(property => new AutoAnimationProperty { Key = property.Key, Value = property.Value })] },
    };

    internal static AutoAnimationConfig State(string state, params AutoAnimationAnimConfig[] animations) =>
        new() { States = [new AutoAnimationStateConfig { Name = state, Animations = [.. animations] }] };

    private static AutoAnimationStateCollection Make(string states)
    {
        var graph = new AutoAnimationStateCollection();
        foreach (var state in states.Split(", "))
        {
            var parts = state.Split(':');
            // Each word needs a '>' or the second index fails. "c:" leaves an empty text and so a
            // state without animations. States are added one at a time, so a target may name a
            // state that comes later.
            graph.AddConfig(State(parts[0], [.. parts[1].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(word => Anim(word.Split('>')[0], word.Split('>')[1]))]));
        }
        return graph;
    }
}
