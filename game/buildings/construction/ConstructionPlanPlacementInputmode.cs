using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Buildings;

/// <summary>The player moves what a plan builds over the park. Where he leaves it, a site is marked out.</summary>
/// <param name="drag">The finger is still down.</param>
/// <param name="startInstantly">The materials are brought at once if the basket holds them all.</param>
public sealed class ConstructionPlanPlacementInputmode(IConstructionPlan plan, IFactoryManager factoryManager, bool drag, bool startInstantly)
    : NewEntityInputMode(Constructions.CreateConstructionForFree(plan.Id, Cell.Empty), drag, false)
{
    public IConstructionPlan Plan => plan;

    private static IConstructionManager Constructions => ServiceLocator.Get<IConstructionManager>();

    /// <summary>Starts the mode, unless the plan builds nothing.</summary>
    public static void Begin(IConstructionPlan plan, bool startInstantly)
    {
        var factories = ServiceLocator.Get<IFactoryManager>();
        if (factories.GetConstructionPlanResult((VOParkObjectTemplate)plan) == null)
            Logger.Log($"The plan {plan.Id} builds nothing.", LogLevel.Warning);
        else
            ServiceLocator.Get<IInputManager>().StartInputMode(new ConstructionPlanPlacementInputmode(plan, factories, false, startInstantly));
    }

    protected override void CommitInternal()
    {
        var site = ConstructionFactory.ReplaceBySite(factoryManager, Entity, (VOConstructionPlan)plan, site => site.CommitEntityCreation());
        if (startInstantly && !Constructions.GetMissingProducts(site.Data).Any())
            Constructions.StartConstruction(site, true);
        OnSubmit?.Invoke(Entity);
    }
}
