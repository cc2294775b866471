/*
 * Pops an interface object in and out by running the inherited scale tween forwards or backwards
 * between the two sizes that Awake remembers. Update counts the time limit down and calls PopOut
 * when it is used up, and callers may call PopOut themselves. PopOut leaves a completion callback
 * that destroys or hides the object and then tells the delegate.
 */
using Engine;

namespace Tuppets.View;

/// <summary>Lets something pop in and out of the interface, by itself when its time is over.</summary>
public class AppearingEffects : ScaleToEffect
{
    private const float NoLimit = -1;

    public float PopInTime = 2;

    public float PopOutTime = 1;

    /// <summary>Its object goes for good when its time is over.</summary>
    public bool DestroyAfterwards = true;

    /// <summary>Seconds that are left; -1: for ever.</summary>
    public float AppeareanceTimeLimit = NoLimit;

    /// <summary>Told when it has popped out.</summary>
    public Action<AppearingEffects>? DisappearedDelegate;

    private bool _isClosing;
    private CanvasGroup? _canvasGroup;

    public float InitialStartScale { get; private set; }

    public float InitialTargetScale { get; private set; }

    public bool IsClosing() => _isClosing;

    public void PopIn()
    {
        SetTouchable(true);
        _isClosing = false;
        (StartScale, TargetScale) = (InitialStartScale, InitialTargetScale);
        // Drops the callback of a pop-out that has not finished; otherwise it would run at the end
        // of this pop-in and destroy or hide the object.
        TweenComplete = null;
        Run(PopInTime, Ease.OutElastic);
    }

    public void PopOut(bool destroyAfterwards)
    {
        SetTouchable(false);
        _isClosing = true;
        (StartScale, TargetScale) = (InitialTargetScale, InitialStartScale);
        TweenComplete = () =>
        {
            _isClosing = false;
            if (destroyAfterwards)
                Object.Destroy();
            else
                Object.SetActive(false);
            DisappearedDelegate?.Invoke(this);
        };
        Run(PopOutTime, Ease.InElastic);
    }

    protected override void Awake()
    {
        (InitialStartScale, InitialTargetScale) = (StartScale, TargetScale);
        _canvasGroup = Get<CanvasGroup>();
    }

    protected override void Update()
    {
        if (AppeareanceTimeLimit == NoLimit)
            return;
        AppeareanceTimeLimit -= World.Time.Delta;
        if (AppeareanceTimeLimit <= 0)
        {
            // Reset before popping out, so that the next frames return early instead of starting
            // the pop-out over again.
            AppeareanceTimeLimit = NoLimit;
            PopOut(DestroyAfterwards);
        }
    }

    private void SetTouchable(bool touchable)
    {
        if (_canvasGroup is { } group)
        {
            group.Interactable = touchable;
            group.BlocksPointer = touchable;
        }
    }
}
