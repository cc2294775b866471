/*
 * Hands the player and the clips of one fixed set to the animation controller in Awake, so both
 * public fields must be assigned before that runs.
 */
using Engine;
using Hollbek.Animations;
using Tuppets.Core;

namespace Tuppets.Agents;

/// <summary>Brings the advisor to life, who gives the player hints.</summary>
public class AdvisorController : Component
{
    private const string ClipSet = "berateradon";

    public AutoAnimationController AutoAnimationController = null!;
    public SimpleMecanimAnimationPlayer Player = null!;

    protected override void Awake() => AutoAnimationController.Initialize(
        Player, ServiceLocator.Get<AnimationRepository>().GetAnimationResourceProvider(ClipSet), new SimpleAutoAnimationFilter());
}
