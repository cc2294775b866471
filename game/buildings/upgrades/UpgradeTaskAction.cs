using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Buildings;

/// <summary>Leads to the building where a stage is under way, else to the one that lacks least for it, whose stages it opens.</summary>
public class UpgradeTaskAction(string upgradeId, IMessageBus bus) : ITaskAction
{
    public void Do()
    {
        var modules = ServiceLocator.Get<IInstanceManager>().Current.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS)
            .Select(entity => entity.GetModule<UpgradeModule>()).OfType<UpgradeModule>().ToList();
        var chosen = modules.Find(module => module.GetUpgrade(upgradeId) is { Finished: false })
            ?? modules.Where(module => module.GetUpgrade(upgradeId) == null && module.Templates.Any(stage => stage.Id == upgradeId)).MaxBy(module => module.CurrentStage);
        if (chosen?.Owner.GetModule<BuildingDataProvider>() is not { } building)
            return;
        // A hut's window has nothing to say of a stage under way, and any window would hide the button to start it or the tick.
        var isHidden = chosen.GetCurrentUpgrade() is { } current && (building.BuildingType == BuildingType.POPULATION || chosen.IsFinished || current.CompletionTime == null);
        if ((isHidden ? chosen.Owner : NeededResearch.FindThinkers(upgradeId)) is { } place)
        {
            ViewLead.PointOutWork(place, this, bus);
            return;
        }
        if (building.BuildingType == BuildingType.RESEARCH)
            new ResearchWindowAction(building, ResearchWindowState.Upgrade).Open(this, false);
        else if (building.BuildingType == BuildingType.PRODUCTION)
            new ProductionWindowAction(building, ProductionWindowState.Upgrade).Open(this, false);
        else if (building.BuildingType == BuildingType.SACRIFICE)
            new SacrificeWindowAction(building, SacrificeWindowState.Upgrade).Open(this, false);
        else if (building.BuildingType == BuildingType.POPULATION)
            bus.Publish(new Navigate(this, typeof(UpgradeWindow), NavigateAction.Show, WindowMode.RessourcesUsable, new UpgradeWindowAction(building, true), false));
        bus.Publish(new FocusMessage(building.Owner.Spatial.CenterCell, this, true));
    }
}
