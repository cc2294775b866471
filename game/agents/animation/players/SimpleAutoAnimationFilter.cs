/*
 * Draws one animation at random in proportion to its Chance, leaving out those whose chance is 0
 * and those marked as special; forwardDir plays no part.
 */
using System.Numerics;
using Engine;
using Hollbek.Animations.Config;

namespace Hollbek.Animations;

/// <summary>Chooses by the weights of the animations.</summary>
public class SimpleAutoAnimationFilter : IAutoAnimationFilter
{
    public virtual AutoAnimationAnimConfig? FilterAnimations(IEnumerable<AutoAnimationAnimConfig> animations, Vector3 forwardDir)
    {
        var candidates = animations.Where(animation => ChanceOf(animation) != 0 && !animation.Properties.GetProperty(AutoAnimationPropertyCollection.SpecialAnimation, false)).ToArray();
        // With chances 1 and 3, a random 0.5 draws 2: the first leaves 1, the second brings it
        // below 0 and is returned.
        var draw = World.Current.Random.NextSingle() * candidates.Sum(ChanceOf);
        foreach (var animation in candidates)
        {
            draw -= ChanceOf(animation);
            if (draw <= 0)
                return animation;
        }
        // Catches a remainder that rounding leaves above 0; without candidates it gives null.
        return candidates.LastOrDefault();
    }

    private static float ChanceOf(AutoAnimationAnimConfig animation) => animation.Properties.GetProperty(AutoAnimationPropertyCollection.Chance, 0f);
}
