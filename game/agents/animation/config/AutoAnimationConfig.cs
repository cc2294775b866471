using Engine;

namespace Hollbek.Animations.Config;

/// <summary>What a figure can do: its states with their animations, and the activities that they serve.</summary>
public class AutoAnimationConfig : Asset
{
    public List<AutoAnimationActivityConfig> Activities = [];
    public List<AutoAnimationStateConfig> States = [];
}

/// <summary>A kind of behaviour, such as "talking".</summary>
public class AutoAnimationActivityConfig
{
    public string Name = "";

    /// <summary>The states that serve it. The first one is the usual.</summary>
    public List<string> States = [];
}

public class AutoAnimationStateConfig
{
    public string Name = "";
    public List<AutoAnimationAnimConfig> Animations = [];
}

public class AutoAnimationAnimConfig
{
    /// <summary>Also the name of its clip.</summary>
    public string Name = "";

    /// <summary>The state of the figure from the moment in which it begins; empty: it stays in its own.</summary>
    public string TargetSate = "";

    /// <summary>A state from which its own is preferred when an activity is looked for.</summary>
    public string Group = "";

    public AutoAnimationPropertyCollection Properties = new();
}
