using Engine;

namespace Hollbek.Animations;

/// <summary>Plays everything in the one state of a simple figure: an animal, a tool, a part of a building.</summary>
public class SimpleMecanimAnimationPlayer : Component, IAnimationPlayer
{
    private const string Slot = "SpecialA";

    private readonly PlaybackQueue _queue = new();
    private Animator? _animator;

    public AutoAnimationPlaybackItem? CurrentAnimation { get; private set; }

    public bool InputRequired => _queue.IsFree && CurrentAnimation == null;

    public AnimatorMachine? Controller { get; set; }

    public void Enqueue(AutoAnimationPlaybackItem anim) => _queue.Enqueue(anim);

    public void ClearPendingAnimations() => _queue.Clear();

    public void AbortCurrentAnimation(float fadeTime)
    {
        if (_animator != null && CurrentAnimation != null)
            _animator.MoveTo(1, fadeTime);
    }

    /// <summary>Forgets what plays and what waits. Unlike an abort, it doesn't hurry through the steps that are left.</summary>
    public void Cut()
    {
        _queue.Clear();
        CurrentAnimation = null;
    }

    public void SyncronizeNormalizedTime(float time) => _animator?.MoveTo(time / _animator.Current.Length, 0);

    protected override void Awake()
    {
        _animator = Get<Animator>();
        Controller = _animator?.Machine;
    }

    protected override void Update()
    {
        if (_animator == null)
            return;
        if (CurrentAnimation is { } playing)
        {
            if (_animator.Current.Time < 1)
                return;
            // Free before it is told, so that what follows begins in this frame: a walking animal must not halt at each step.
            CurrentAnimation = null;
            playing.Complete();
        }
        if (_queue.Peek()?.State == AutoAnimationPlaybackState.Ready)
            Play(_queue.Dequeue()!);
    }

    private void Play(AutoAnimationPlaybackItem item)
    {
        CurrentAnimation = item;
        _animator!.Clips[Slot] = item.Clip?.Once();
        _animator.Play(Slot);
        _animator.Evaluate();
        item.Start();
    }
}
