namespace Tuppets.View;

/// <summary>Plays sounds where its entity stands.</summary>
public interface ISoundModule
{
    void PlaySound(string soundName);
}
