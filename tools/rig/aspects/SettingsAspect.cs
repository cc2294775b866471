using Tuppets.Ui;

namespace Tuppets.Tools;

/// <summary>What the player has set.</summary>
public sealed class SettingsAspect : IAspect
{
    public void Compare(Sides sides) => sides.Same("settings", sides.Game.Get<ISettingsManager>().Settings, sides.User["settings"]);
}
