/*
 * Shows five switches and writes four of them back into the settings when the popup closes.
 * ProcessData copies the current values into the switches and only then listens to the graphics
 * and full screen ones, whose handlers act on the device at once. Close reads the switches into
 * the same settings object that came with the data and hands it to the settings manager. Full
 * screen is no part of those settings: it is kept in the preferences.
 */
using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

public class AdvancedSettingsData : INotificationData
{
    public ISettings Settings { get; set; } = null!;

    public string? Title { get; set; }

    public string? Content { get; set; }

    public PopupPriority Priority { get; set; }

    public bool ShowInForeignPark { get; set; }
}

/// <summary>Switches for all that the game does besides the game. Picture and full screen follow at once, the others when the popup closes.</summary>
public class AdvancedSettingsNotification : AbstractNotification<AdvancedSettingsData>
{
    private const string FullScreenPreference = "fullscreen_enabled";

    private ISettingsManager _settingsManager = null!;

    public Toggle ToggleSound { get; set; } = null!;

    public Toggle ToggleIngameInfo { get; set; } = null!;

    public Toggle ToggleHighGraphics { get; set; } = null!;

    public Toggle ToggleFullscreen { get; set; } = null!;

    public Toggle ToggleNotify { get; set; } = null!;

    public override void Close()
    {
        // A call while it is closing already doesn't save again. Without settings the method ends
        // here, before the base closes anything.
        if (IsClosing || _data?.Settings is not { } settings)
            return;
        base.Close();
        settings.SoundEnabled = ToggleSound.IsOn;
        settings.ShowIngameInfos = ToggleIngameInfo.IsOn;
        settings.HighGraphicsEnabled = ToggleHighGraphics.IsOn;
        settings.NotificationsEnabled = ToggleNotify.IsOn;
        _settingsManager.SaveSettings(settings);
    }

    protected override void ProcessData(AdvancedSettingsData data)
    {
        base.ProcessData(data);
        _settingsManager = ServiceLocator.Get<ISettingsManager>();
        // Taken off before the switches are set, so that filling them doesn't change the quality
        // or the screen. It also keeps a second filling from adding the handlers twice.
        ToggleHighGraphics.Changed -= OnHighGraphicsChanged;
        ToggleFullscreen.Changed -= OnFullscreenChanged;
        ToggleSound.IsOn = data.Settings.SoundEnabled;
        ToggleIngameInfo.IsOn = data.Settings.ShowIngameInfos;
        ToggleHighGraphics.IsOn = data.Settings.HighGraphicsEnabled;
        ToggleNotify.IsOn = data.Settings.NotificationsEnabled;
        ToggleFullscreen.IsOn = World.System<Preferences>().GetInt(FullScreenPreference) == 1;
        ToggleHighGraphics.Changed += OnHighGraphicsChanged;
        ToggleFullscreen.Changed += OnFullscreenChanged;
    }

    private void OnHighGraphicsChanged(bool isOn) => World.System<Device>().QualityLevel = isOn ? 1 : 0;

    private void OnFullscreenChanged(bool isOn)
    {
        World.System<Preferences>().Set(FullScreenPreference, isOn ? 1 : 0);
        World.System<Device>().SetFullScreen(isOn);
    }
}
