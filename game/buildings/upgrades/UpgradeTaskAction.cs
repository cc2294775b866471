using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Buildings;

/// <summary>Leads to the building where a stage is under way, else to the first that lacks it, and opens its stages.</summary>
public class UpgradeTaskAction(string upgradeId, IMessageBus bus) : ITaskAction
{
    public void Do()
    {
        var modules = ServiceLocator.Get<IInstanceManager>().Current.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS)
            .Select(entity => entity.GetModule<UpgradeModule>()).OfType<UpgradeModule>().ToList();
        var chosen = modules.Find(module => module.GetUpgrade(upgradeId) is { Finished: false })
            ?? modules.Find(module => module.GetUpgrade(upgradeId) == null && module.Templates.Any(stage => stage.Id == upgradeId));
        if (chosen?.Owner.GetModule<BuildingDataProvider>() is not { } building)
            return;
        if (building.BuildingType == BuildingType.RESEARCH)
            Open<ResearchWindow>(new ResearchWindowAction(building, ResearchWindowState.Upgrade, null));
        else if (building.BuildingType == BuildingType.PRODUCTION)
            Open<ProductionWindow>(new ProductionWindowAction(building, ProductionWindowState.Upgrade, null));
        else if (building.BuildingType == BuildingType.POPULATION)
            Open<UpgradeWindow>(new UpgradeWindowAction(building, true));
        bus.Publish(new FocusMessage(building.Owner.Spatial.CenterCell, this, true));
    }

    private void Open<TWindow>(BaseWindowAction action) => bus.Publish(new Navigate(this, typeof(TWindow), NavigateAction.Show, WindowMode.RessourcesUsable, action, false));
}
