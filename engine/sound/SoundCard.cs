using Raylib_cs;

namespace Engine;

/// <summary>One playing of a sound. Its place on the card may have gone to another one since.</summary>
internal sealed class Voice(Raylib_cs.Sound place)
{
    public Raylib_cs.Sound Place { get; } = place;

    public bool IsOver { get; set; }

    public void Stop()
    {
        if (!IsOver)
            Raylib.StopSound(Place);
    }
}

/// <summary>The sound card. Where there is none, most calls of the library end the program, so nothing but <see cref="IsReady"/> may be asked.</summary>
internal sealed class SoundCard : IDisposable
{
    /// <summary>The mixer turns everything in the middle down by 3.25 dB. Two-channel recordings need it back.</summary>
    public const float Centre = 1.454f;

    private const int VoicesPerRecording = 4;

    private readonly Dictionary<Recording, Loaded?> _loaded = [];

    public SoundCard()
    {
        Alsa.Hush();
        Raylib.InitAudioDevice();
        IsReady = Raylib.IsAudioDeviceReady();
        if (IsReady)
            Raylib.SetAudioStreamBufferSizeDefault(SoundStream.Portion);
    }

    public bool IsReady { get; }

    public static void SetVolume(float volume) => Raylib.SetMasterVolume(volume);

    public static Wave? Read(Recording recording)
    {
        var wave = Raylib.LoadWaveFromMemory(recording.Ending, recording.Bytes);
        if (!Raylib.IsWaveValid(wave))
            return null;
        if (wave.SampleSize != 16)
            Raylib.WaveFormat(ref wave, (int)wave.SampleRate, 16, (int)wave.Channels);
        return wave;
    }

    public Voice? Play(Recording recording, float volume, float pitch, float side)
    {
        if (volume <= 0 || Load(recording) is not { } loaded)
            return null;
        var place = loaded.FreePlace();
        Raylib.SetSoundVolume(place, volume * loaded.Gain);
        Raylib.SetSoundPitch(place, pitch);
        // The library counts from right to left.
        Raylib.SetSoundPan(place, 0.5f - (0.5f * side));
        Raylib.PlaySound(place);
        var voice = new Voice(place);
        loaded.Voices.Add(voice);
        return voice;
    }

    public void Dispose()
    {
        if (!IsReady)
            return;
        foreach (var loaded in _loaded.Values.OfType<Loaded>())
        {
            foreach (var voice in loaded.Voices)
                Raylib.UnloadSoundAlias(voice.Place);
            Raylib.UnloadSound(loaded.Original);
        }
        Raylib.CloseAudioDevice();
    }

    private Loaded? Load(Recording recording)
    {
        if (_loaded.TryGetValue(recording, out var loaded))
            return loaded;
        if (Read(recording) is { } wave)
        {
            loaded = new Loaded(Raylib.LoadSoundFromWave(wave), wave.Channels == 2 ? Centre : 1);
            Raylib.UnloadWave(wave);
        }
        return _loaded[recording] = loaded;
    }

    private sealed record Loaded(Raylib_cs.Sound Original, float Gain)
    {
        /// <summary>One for each place on the card, the oldest first.</summary>
        public List<Voice> Voices { get; } = [];

        public Raylib_cs.Sound FreePlace()
        {
            var free = Voices.FindIndex(static voice => !Raylib.IsSoundPlaying(voice.Place));
            if (free < 0 && Voices.Count < VoicesPerRecording)
                return Raylib.LoadSoundAlias(Original);
            var voice = Voices[Math.Max(free, 0)];
            Voices.Remove(voice);
            voice.IsOver = true;
            return voice.Place;
        }
    }
}
