using Engine;
using Hollbek.Animations.Config;

namespace Hollbek.Animations;

public enum AutoAnimationPlaybackState
{
    /// <summary>Waits for its clip.</summary>
    Loading,

    /// <summary>Can begin.</summary>
    Ready,

    Playing,
    Done,
}

/// <summary>An animation that plays or waits to be played. It reports its end once.</summary>
public class AutoAnimationPlaybackItem
{
    private readonly AnimationCompleteCallback? _onComplete;
    private readonly IAnimationPlaybackContext _context;
    private readonly string? _additionalInfo;

    public AutoAnimationPlaybackItem(AutoAnimationAnimConfig config, IAnimationPlaybackContext context, IAnimationResourceProvider provider,
        AnimationCompleteCallback? onComplete, string? additionalInfo)
    {
        Config = config;
        _context = context;
        _onComplete = onComplete;
        _additionalInfo = additionalInfo;
        if (provider.HasAnimation(config))
        {
            Clip = provider.GetAnimation(config);
            State = AutoAnimationPlaybackState.Ready;
        }
        else
        {
            provider.LoadAnimationAsync(config, OnLoadComplete);
        }
    }

    public AutoAnimationAnimConfig Config { get; }

    /// <summary>None when there is none by that name: then the figure stands still for a moment.</summary>
    public Clip? Clip { get; private set; }

    public AutoAnimationPlaybackState State { get; private set; } = AutoAnimationPlaybackState.Loading;

    /// <summary>The figure's own choice, for which nobody waits and which changes nothing.</summary>
    public bool IsPastime => _onComplete == null && Config.TargetSate.Length == 0;

    public void Start()
    {
        State = AutoAnimationPlaybackState.Playing;
        _context.AnimationStarted(this);
    }

    public void Complete() => End(AnimationResult.Success);

    public void Abort() => End(AnimationResult.Aborted);

    private void OnLoadComplete(Clip? clip)
    {
        if (State == AutoAnimationPlaybackState.Loading)
        {
            Clip = clip;
            State = AutoAnimationPlaybackState.Ready;
        }
    }

    private void End(AnimationResult result)
    {
        if (State == AutoAnimationPlaybackState.Done)
            return;
        State = AutoAnimationPlaybackState.Done;
        _onComplete?.Invoke(new CallbackResult(result, Config.Name, _additionalInfo));
        _context.AnimationDone(this);
    }
}
