using Engine;
using Tuppets.App;

namespace Tuppets.Ui;

/// <summary>Tells that this version of the game is too old. It does not go away: closing it leads to the store.</summary>
public class InvalidGameVersionNotification : ErrorNotification
{
    public override void Close() => World.System<Device>().OpenUrl(Bootstrap.Instance.GetSetting("store/page"));
}
