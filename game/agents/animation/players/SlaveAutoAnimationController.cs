using Hollbek.Animations.Config;

namespace Hollbek.Animations;

/// <summary>Goes along with another figure: a tool with the hand that uses it, a workpiece with its worker.</summary>
public class SlaveAutoAnimationController : AutoAnimationController
{
    private AutoAnimationController? _master;
    private AutoAnimationPlaybackItem? _currentMasterAnimation;

    public void SetMasterController(AutoAnimationController? master)
    {
        StopListening();
        _master = master;
        if (master != null)
        {
            master.AnimationStarted += OnAnimationStarted;
            master.AnimationCompleted += OnAnimationCompleted;
        }
    }

    /// <summary>Plays what belongs to an animation of the master. When nothing does, it goes on with its own.</summary>
    public void Sync(AutoAnimationPlaybackItem masterAnimationPlaybackItem)
    {
        var name = masterAnimationPlaybackItem.Config.Name;
        if (FindAnimation(animation => animation.Properties.GetProperty(AutoAnimationPropertyCollection.MasterAnim, "") == name) is not { } own)
            return;
        _currentMasterAnimation = masterAnimationPlaybackItem;
        ClearPendingAnimations();
        AbortCurrentAnimation(0);
        EnqueueAnimation(own, null, null);
    }

    /// <summary>Goes its own way from now on.</summary>
    public void AbortAnimationSlaving()
    {
        StopListening();
        AbortCurrentAnimation(0);
        ClearPendingAnimations();
        _currentMasterAnimation = null;
    }

    protected override void OnDestroyed() => StopListening();

    private void StopListening()
    {
        if (_master != null)
        {
            _master.AnimationStarted -= OnAnimationStarted;
            _master.AnimationCompleted -= OnAnimationCompleted;
        }
    }

    private void OnAnimationStarted(AutoAnimationController sender, AutoAnimationEventArgs e) => Sync(e.Item);

    private void OnAnimationCompleted(AutoAnimationController sender, AutoAnimationEventArgs e)
    {
        if (e.Item == _currentMasterAnimation)
            _currentMasterAnimation = null;
    }
}
