/*
 * Holds a figure in its ordering pose until DoneForced is set. Start asks for the pose, and
 * OnOrderingPose then turns the figure and empties its hands; meanwhile Update plays the
 * animations requested through ForcedNextAnimation.
 */
using Engine;
using Hollbek.Animations;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Agents;

/// <summary>A selected villager puts down what it holds, looks at the player and waits for an order.</summary>
public class WaitForPlayerInputJob(Camera? mainCamera, IAttachmentModule? attachmentModule) : BehaviourJob
{
    private IActorController? _animator;

    public override void Start(GameEntity entity, IActorController? animator)
    {
        // Kept before the pose is requested, since OnOrderingPose needs it.
        _animator = animator;
        base.Start(entity, animator);
        animator?.SetActivity("player_ordering", OnOrderingPose);
    }

    public override void Stop(GameEntity entity, IActorController? animator) => animator?.SetActivity("default");

    public override bool IsDone(GameEntity entity, IActorController? animator) => DoneForced;

    public override void Update(GameEntity entity, IActorController? animator, float dtime)
    {
        if (!DoneForced && ForcedNextAnimation is { } animation)
        {
            // Cleared first, so that one request plays once and the next can be set.
            ForcedNextAnimation = null;
            animator?.PlayAnimation(animation);
        }
    }

    private void OnOrderingPose(CallbackResult result)
    {
        // Without a living camera the figure doesn't turn, but what it holds is still detached.
        if (mainCamera.Alive() is { } camera)
            _animator?.SetLookAtPosition(camera.Object.Position, 0);
        attachmentModule?.DetachLastAttachement();
    }
}
