namespace Tuppets.Ui;

public interface ISoundManager
{
    /// <summary>Dropped while another sound plays, unless that is to be ignored.</summary>
    void PlaySound(string name, bool ignoreAlreadyPlaying = false);
}
