using System.Numerics;
using Hollbek.Animations.Config;

namespace Hollbek.Animations;

/// <summary>Chooses what an idle figure does next.</summary>
public interface IAutoAnimationFilter
{
    /// <returns>None: nothing for now, it will be asked again.</returns>
    AutoAnimationAnimConfig? FilterAnimations(IEnumerable<AutoAnimationAnimConfig> animations, Vector3 forwardDir);
}
