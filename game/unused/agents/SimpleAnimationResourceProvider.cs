/*
 * Answers requests for animations from a ready list of clips, matched by name.
 */
using Engine;
using Hollbek.Animations.Config;

namespace Hollbek.Animations;

/// <summary>Has the clips that its scene template names.</summary>
public class SimpleAnimationResourceProvider : Component, IAnimationResourceProvider
{
    public List<Clip> clips = [];

    public bool HasAnimation(AutoAnimationAnimConfig animation) => GetAnimation(animation) != null;

    /// <summary>
    /// Empty entries of the list are passed over, and the first clip of that name wins.
    /// </summary>
    public Clip? GetAnimation(AutoAnimationAnimConfig animation) => clips.Find(clip => clip?.Name == animation.Name);

    /// <summary>
    /// Calls back before it returns, with null when no clip fits.
    /// </summary>
    public void LoadAnimationAsync(AutoAnimationAnimConfig animation, AnimationLoadedCallback onComplete) => onComplete(GetAnimation(animation));
}
