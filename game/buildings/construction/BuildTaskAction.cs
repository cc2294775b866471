using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Buildings;

/// <summary>Leads to the site on which an object of the template is being built, to the tribe that is thinking about it, or to its plan in the build window.</summary>
public class BuildTaskAction(IMessageBus bus, string templateId) : ITaskAction
{
    public virtual void Do()
    {
        var planId = ServiceLocator.Get<IFactoryManager>().GetPlanIdForTemplateId(templateId);
        var sites = ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.CONSTRUCTIONS);
        if (sites.FirstOrDefault(site => site.GetModule<ConstructionDataProvider>()?.Template.id == planId) is { } begun)
        {
            bus.Publish(new FocusMessage(begun.Spatial.CenterCell, this, true));
            begun.GetModule<ConstructionDataProvider>()!.ShowIngameInfo();
        }
        else if (NeededResearch.FindThinkers(planId) is { } circle)
        {
            ViewLead.PointOutWork(circle, this, bus);
        }
        else
        {
            var plan = new ConstructionWindowAction(planId, ConstructionCategory.Building);
            new NavigateTaskAction(bus, new Navigate(this, typeof(ConstructionWindow), NavigateAction.Show, WindowMode.RessourcesUsable, plan, false)).Do();
        }
    }
}
