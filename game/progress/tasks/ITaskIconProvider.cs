/*
 * Looks the icon up by its name at each GetIcon, not when the provider is made.
 */
using Engine;
using Tuppets.Ui;

namespace Tuppets.Progress;

public interface ITaskIconProvider
{
    Sprite? GetIcon();
}

public class TaskIconImageProvider(string icon) : ITaskIconProvider
{
    public virtual Sprite? GetIcon() => IconUtils.GetIcon(icon);
}
