using Engine;

namespace Tuppets.Ui;

public interface ISoundManager
{
    void SetDefaultAudioSource(SoundSource source);

    /// <summary>Plays a sound by its name on that source, or on the usual one. Dropped while the source plays, unless that is to be ignored.</summary>
    void PlaySound(string name, SoundSource? source = null, bool ignoreAlreadyPlaying = false);

    /// <param name="name">Name of the sound.</param>
    /// <param name="maxDelay">Seconds after which it would come too late and is left out.</param>
    /// <param name="source">Where it is heard from.</param>
    /// <param name="ignoreAlreadyPlaying">Whether it ends what the source plays.</param>
    void PlaySound(string name, float maxDelay, SoundSource? source, bool ignoreAlreadyPlaying) => PlaySound(name, source, ignoreAlreadyPlaying);
}
