using Engine;

namespace Tuppets.Ui;

// The intro has two parts: the first is heard once, the second goes on for as long as the screen stays.
public partial class LoadingScreen
{
    private bool _playIntroP1 = true;
    private bool _playingIntroP1;

    public SoundSource? AudioSource { get; set; }

    private void PlayIntro()
    {
        if (AudioSource is null)
            return;
        var maySound = _settingsManager?.Settings?.SoundEnabled == true;
        if (_playIntroP1 && AudioSource.IsPlaying)
        {
            _playIntroP1 = false;
            _playingIntroP1 = true;
        }
        else if (_playIntroP1 && maySound)
        {
            Play("Introtheme_p1", false);
        }
        else if (_playingIntroP1 && !AudioSource.IsPlaying && maySound)
        {
            _playingIntroP1 = false;
            Play("Introtheme_p2", true);
        }
    }

    private void Play(string sound, bool loops)
    {
        AudioSource!.Loops = loops;
        _soundManager?.PlaySound(sound, AudioSource);
    }
}
