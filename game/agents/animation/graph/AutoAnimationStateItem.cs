using Hollbek.Animations.Config;

namespace Hollbek.Animations;

/// <summary>A state of a figure with the animations that it can play there.</summary>
public class AutoAnimationStateItem(string name)
{
    private readonly List<AutoAnimationAnimConfig> _animations = [];

    public string Name { get; } = name;

    public IReadOnlyList<AutoAnimationAnimConfig> Animations => _animations;

    public void AddAnimations(IEnumerable<AutoAnimationAnimConfig> animations)
    {
        foreach (var animation in animations)
        {
            if (!_animations.Contains(animation))
                _animations.Add(animation);
        }
    }

    public bool HasAnimation(string name) => GetAnimation(name) != null;

    public AutoAnimationAnimConfig? GetAnimation(string name) => _animations.Find(animation => animation.Name == name);

    /// <summary>The first animation that leads to that state.</summary>
    public AutoAnimationAnimConfig? GetTransitionAnimation(string targetState) => _animations.Find(animation => animation.TargetSate == targetState);
}
