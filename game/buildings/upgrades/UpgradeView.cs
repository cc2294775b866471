using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Buildings;

/// <summary>The stages of a building, as a view of its window.</summary>
public class UpgradeView : ViewModelBehavior
{
    /// <summary>What keeps the building from being improved now.</summary>
    public enum LockedReason
    {
        None = 0,
        Production = 1,
        Pray = 2,
        Research = 3,
        Baby = 4,
        Sacrifice = 5,
    }

    public virtual void Show(BuildingDataProvider building, LockedReason reason)
    {
    }
}
