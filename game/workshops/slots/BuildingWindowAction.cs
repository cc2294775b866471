using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Workshops;

/// <summary>Opens the window of a building.</summary>
public abstract class BuildingWindowAction(BuildingDataProvider building) : BaseWindowAction
{
    public BuildingDataProvider BuildingData { get; } = building;

    protected abstract Type Window { get; }

    protected virtual WindowMode Mode => WindowMode.RessourcesUsable;

    /// <summary>A building without a slot has nothing to show.</summary>
    protected abstract bool HasSlot { get; }

    public void Open(object sender, bool showAdvisor = true)
    {
        if (HasSlot)
            ServiceLocator.Get<IMessageBus>().Publish(new Navigate(sender, Window, NavigateAction.Show, Mode, this, showAdvisor));
    }
}
