using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Plays all sounds by name. What is asked for during a frame is played in the manager's turn; a sound that nobody has loaded yet is loaded then.</summary>
public class SoundManager(SoundRepository soundRepository, IResourceManager resourceManager) : ISoundManager, IUpdatable
{
    private const float UsualDelay = 0.5f;

    // The same sound again so soon is only louder.
    private const float EchoSeconds = 0.1f;

    private readonly Queue<PlayRequest> _playQueue = new();
    private readonly HashSet<string> _requestedSounds = [];
    private SoundSource? _defaultSource;
    private (SoundSource? Source, string Name, float Time) _last = (null, "", 0);

    private static float Now => (float)World.Current.Time.Now;

    public void SetUpdater(IUpdater updater) => updater.AddUpdatable(this);

    public void SetDefaultAudioSource(SoundSource source) => _defaultSource = source;

    public void PlaySound(string name, SoundSource? source = null, bool ignoreAlreadyPlaying = false) =>
        PlaySound(name, UsualDelay, source.Alive() ?? _defaultSource.Alive(), ignoreAlreadyPlaying);

    public void PlaySound(string name, float maxDelay, SoundSource? source, bool ignoreAlreadyPlaying)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(maxDelay);
        if (!soundRepository.Contains(name) && _requestedSounds.Add(name))
            resourceManager.LoadResource(name);
        _playQueue.Enqueue(new PlayRequest(Now + maxDelay, name, source, ignoreAlreadyPlaying));
    }

    public bool TimedUpdate(float dtime)
    {
        while (_playQueue.TryPeek(out var waiting) && waiting.MaxTime < Now)
            _playQueue.Dequeue();
        while (_playQueue.TryDequeue(out var request))
        {
            // One that can't be played ends the work of this frame; those behind it have theirs in the next.
            if (!TryPlay(request))
                break;
        }
        return true;
    }

    private bool TryPlay(PlayRequest request)
    {
        if (!soundRepository.Contains(request.Name))
            return Refuse($"Audioclip not found - \"{request.Name}\"");
        if (request.Source.Alive() is not { } source)
            return Refuse("Audiosource not found");
        if (source is { IsPlaying: true, RingsOut: false } && !request.IgnoreAlreadyPlaying)
            return Refuse("Source is already playing");
        if (source.RingsOut && (_last.Source, _last.Name) == (source, request.Name) && Now < _last.Time + EchoSeconds)
            return true;
        _last = (source, request.Name, Now);
        source.Play(soundRepository.GetEntry(request.Name));
        return true;
    }

    private static bool Refuse(string reason)
    {
        Logger.Log("[Sound] " + reason, LogLevel.Warning);
        return false;
    }

    private readonly record struct PlayRequest(float MaxTime, string Name, SoundSource? Source, bool IgnoreAlreadyPlaying);
}
