using Engine;
using Hollbek.Animations.Config;

namespace Hollbek.Animations;

public delegate void AnimationLoadedCallback(Clip? clip);

/// <summary>Has the clips of a figure, by the names of its animations.</summary>
public interface IAnimationResourceProvider
{
    bool HasAnimation(AutoAnimationAnimConfig animation);

    /// <summary>Only for those that it has.</summary>
    Clip? GetAnimation(AutoAnimationAnimConfig animation);

    /// <summary>Answers once the clip is there, perhaps within the call.</summary>
    void LoadAnimationAsync(AutoAnimationAnimConfig animation, AnimationLoadedCallback onComplete);
}
