using Engine;
using Hollbek.Animations.Config;

namespace Hollbek.Animations;

/// <summary>The clips that all figures of one kind share. Once here, a clip stays.</summary>
public class AnimationResourceProvider(string baseName, AnimationRepository repo) : IAnimationResourceProvider
{
    private const string UsualClip = "idle";

    private readonly Dictionary<string, Clip> _loadedAnims = [];
    private readonly Dictionary<string, List<AnimationLoadedCallback>> _waitingForAnim = [];

    public bool HasAnimation(AutoAnimationAnimConfig animation) => _loadedAnims.ContainsKey(animation.Name);

    public Clip GetAnimation(AutoAnimationAnimConfig animation) => _loadedAnims[animation.Name];

    public void LoadAnimationAsync(AutoAnimationAnimConfig animation, AnimationLoadedCallback onComplete)
    {
        if (!_waitingForAnim.TryGetValue(animation.Name, out var waiting))
            _waitingForAnim[animation.Name] = waiting = [];
        waiting.Add(onComplete);
        repo.LoadAnimation(baseName, animation.Name);
    }

    public void AddAnimation(Clip clip) => AddAnimation(clip.Name, clip);

    internal bool IsWaitingFor(string name) => _waitingForAnim.ContainsKey(name);

    /// <summary>Nobody has that clip: whoever waits for it gets another one, so that no figure waits for ever.</summary>
    internal void AddStandIn(string name) =>
        AddAnimation(name, _loadedAnims.GetValueOrDefault(UsualClip)?.Once() ?? new Clip(name, 1));

    private void AddAnimation(string name, Clip clip)
    {
        _loadedAnims[name] = clip;
        if (_waitingForAnim.Remove(name, out var waiting))
        {
            foreach (var callback in waiting)
                callback(clip);
        }
    }
}
