/*
 * Carries the settings just saved; SettingsManager publishes it with every save.
 */
using Tuppets.Core;

namespace Tuppets.Ui;

public class SettingsChangedMessage(object sender, ISettings settings) : MessageBase(sender)
{
    public ISettings Settings { get; } = settings;
}
