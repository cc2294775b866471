using Tuppets.Core;
using Tuppets.Villagers;

namespace Tuppets.Park;

/// <summary>Builds whatever can stand in a park. Entities that are added go into the player's own park.</summary>
public interface IFactoryManager
{
    /// <summary>The plan that builds objects of the template; a template that nobody has is an error.</summary>
    string GetPlanIdForTemplateId(string templateId);

    /// <summary>What the plan builds; none when it is no plan of an object.</summary>
    VOParkObjectTemplate? GetConstructionPlanResult(VOParkObjectTemplate plan);

    /// <summary>Builds and adds what the plan is for.</summary>
    /// <param name="record">Gives the new object its id and place.</param>
    GameEntity? CreateNewEntityFromPlan(VOParkObjectTemplate plan, VOParkObject? record);

    GameEntity? CreateNewPetFromTemplateId(string templateId);

    /// <summary>Builds and adds a construction site.</summary>
    GameEntity? CreateNewConstructionFromPlan(VOParkObjectTemplate plan);

    /// <summary>None when the record's template has no layout.</summary>
    GameEntity? CreateEntity(VOParkObject record);

    GameEntity? CreateEntityAndAdd(VOParkObject record);

    T? GetFactory<T>()
        where T : class;

    WorkerFactory GetWorkerFactory();
}
