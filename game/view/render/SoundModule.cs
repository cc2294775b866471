using Tuppets.Ui;

namespace Tuppets.View;

/// <summary>Lets an entity be heard.</summary>
public class SoundModule(ISoundManager soundManager) : ISoundModule
{
    public void PlaySound(string soundName) => soundManager.PlaySound(soundName);
}
