using Engine;

namespace Tuppets.Ui;

public interface ISoundManager
{
    /// <summary>Plays a sound by its name on that source, or on the usual one. Dropped while the source plays, unless that is to be ignored.</summary>
    void PlaySound(string name, SoundSource? source = null, bool ignoreAlreadyPlaying = false);

    void SetDefaultAudioSource(SoundSource source);
}
