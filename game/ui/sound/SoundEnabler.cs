using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>Switches everything that can be heard on and off as the player's settings say.</summary>
public class SoundEnabler : Component
{
    protected override void Awake() =>
        _ = ServiceLocator.Get<IMessageBus>().Subscribe<SettingsChangedMessage>(message => World.System<Engine.Sounds>().IsOn = message.Settings.SoundEnabled);
}
