/*
 * Decodes its recordings up front and feeds them to one output stream in portions. Sounds.Finish
 * calls Update once a frame, which counts down the time, moves the volume and refills whatever the
 * output has used up through Fill. Without a card there are no parts, and only the countdown and
 * the fade decide when it is finished. Unload frees the native memory, after which Sounds drops
 * the stream.
 */
using Raylib_cs;

namespace Engine;

/// <summary>Music or surroundings: long recordings that follow each other to the sample.</summary>
public sealed unsafe class SoundStream
{
    /// <summary>Frames a refill. One always lies ready, so the game may stand still for 0.7 s without a gap.</summary>
    internal const int Portion = 32768;

    private readonly Sounds _sounds;
    private readonly bool _loops;
    private readonly Wave[] _parts = [];
    private readonly float _gain;
    private readonly AudioStream _output;
    private readonly short[] _portion = [];
    private double _left;
    private int _part;
    /// <summary>
    /// Position in the current part, in frames, so it is multiplied by the channels to index
    /// samples.
    /// </summary>
    private uint _at;
    private float _volume = 1;
    private float _target = 1;
    private float _step;
    private bool _isStopping;

    internal SoundStream(Sounds sounds, Recording[] recordings, bool loops)
    {
        _sounds = sounds;
        _loops = loops;
        _left = recordings.Sum(recording => recording.Seconds);
        if (sounds.Card is null)
            return;
        _parts = [.. recordings.Select(SoundCard.Read).OfType<Wave>()];
        if (_parts.Length == 0)
            return;
        // The first part sets the format; Fill copies later ones unconverted, so they need the
        // same rate and channel count.
        _output = Raylib.LoadAudioStream(_parts[0].SampleRate, 16, _parts[0].Channels);
        _gain = _parts[0].Channels == 2 ? SoundCard.Centre : 1;
        _portion = new short[Portion * _parts[0].Channels];
        Raylib.SetAudioStreamVolume(_output, 0);
        Raylib.PlayAudioStream(_output);
    }

    public bool IsFinished { get; private set; }

    /// <summary>Becomes as loud as that over so many seconds.</summary>
    public void Fade(float volume, float seconds)
    {
        if (_isStopping)
            return;
        _target = volume;
        // Volume per second: from 1 to 0 in 2 s gives 0.5, so an Update of 0.1 s moves it by 0.05.
        _step = MathF.Abs(_target - _volume) / MathF.Max(seconds, 0.001f);
        if (seconds <= 0)
            _volume = volume;
    }

    /// <summary>Fades out and lets go of everything.</summary>
    public void Stop(float seconds = 1)
    {
        // Must come before the flag, which makes Fade return at once; a second Stop therefore
        // leaves the first fade running.
        Fade(0, seconds);
        _isStopping = true;
    }

    internal void Update(float seconds)
    {
        _left -= seconds;
        _volume += Math.Clamp(_target - _volume, -_step * seconds, _step * seconds);
        if ((_isStopping && _volume <= 0.001f) || (!_loops && _left <= 0))
            Unload();
        if (_parts.Length == 0 || IsFinished)
            return;
        Raylib.SetAudioStreamVolume(_output, _volume * _gain);
        while (Raylib.IsAudioStreamProcessed(_output))
        {
            Fill();
            fixed (short* portion = _portion)
                Raylib.UpdateAudioStream(_output, portion, Portion);
        }
    }

    internal void Unload()
    {
        // Update and Sounds.Dispose can both get here, but the waves may be freed only once.
        if (IsFinished)
            return;
        IsFinished = true;
        if (_parts.Length > 0)
            Raylib.UnloadAudioStream(_output);
        foreach (var part in _parts)
            Raylib.UnloadWave(part);
    }

    private void Fill()
    {
        var channels = (int)_parts[0].Channels;
        for (uint filled = 0; filled < Portion;)
        {
            var rest = _portion.AsSpan((int)filled * channels);
            if (_part == _parts.Length)
            {
                // The buffer is reused, so old samples would be heard again after the end.
                rest.Clear();
                return;
            }
            var part = _parts[_part];
            var count = Math.Min(Portion - filled, part.SampleCount - _at);
            new Span<short>((short*)part.Data + (_at * channels), (int)count * channels).CopyTo(rest);
            filled += count;
            _at += count;
            // With three parts, looping plays 0, 1, 2, 2 and so on; otherwise the index reaches 3
            // and silence follows.
            if (_at == part.SampleCount)
                (_part, _at) = (_loops ? Math.Min(_part + 1, _parts.Length - 1) : _part + 1, 0);
        }
    }
}
