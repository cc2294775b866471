using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Makes a building a home: it takes in a grown-up while it is empty, and the family's babies grow in it.</summary>
public partial class LivingPlaceModule(BuildingDataProvider building, PathNetwork pathNetwork, IMessageBus messageBus) : IWorkerAssignmentModule
{
    public const string HutIcon = "construction_grass_hut";

    private readonly VOFamilyInfo? _familyInfo = building.Data.FamilyInfo;

    public virtual GameEntity Owner { get; set; } = null!;

    public BuildingDataProvider Building => building;

    public virtual PathNetwork.PathGroups AllowedPathGroups => PathNetwork.PathGroups.UnassignedDudes;

    public virtual WorkingPlaceResultType ResultType => WorkingPlaceResultType.None;

    /// <summary>Multiplies what those learn who move in.</summary>
    public static float ExperienceFactorOf(BuildingDataProvider home) => home.Data.ExperienceFactor > 0 ? home.Data.ExperienceFactor : home.Template.bonus_factor;

    /// <summary>All homes of a park, in the order in which they came into it.</summary>
    public static IEnumerable<LivingPlaceModule> AllOf(IEntityManager park) =>
        park.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS).Select(entity => entity.GetModule<LivingPlaceModule>()).OfType<LivingPlaceModule>();

    public bool IsEmpty() => _familyInfo is not { Employees.Count: > 0 };

    public IEnumerable<GameEntity> AdultsInLivingPlace() =>
        ServiceLocator.Get<IInstanceManager>().Current.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.EMPLOYEES).Where(entity =>
            entity.GetModule<EmployeeDataProvider>()?.Employee is { LifePhase: >= LifePhase.ADULT } villager && _familyInfo?.Employees.Exists(id => id == villager.Id) == true);

    public virtual HasJobResultType CouldAccept(EmployeeDataProvider employee) =>
        !IsEmpty() ? LivingPlaceJobResultType.Occupied
        : employee.Employee.LifePhase >= LifePhase.ADULT ? HasJobResultType.Accept : HasJobResultType.WrongLifePhase;

    /// <summary>On the way here the villager may have fallen in love and moved in elsewhere, or have come to the end of its life.</summary>
    public virtual void Assign(EmployeeDataProvider employee)
    {
        if (CouldAccept(employee) == HasJobResultType.Accept
            && employee.Owner.GetModule<EmployeeLivingPlaceModule>()?.HasNeed() != false && EmployeeDeathModule.Lives(employee.Owner))
            new AssignToLivingPlaceCommand(employee, building).Execute();
        else
            VisualizeCause(CouldAccept(employee), employee);
    }

    public virtual Cell? GetWorkingCell(Cell start) => Owner.Spatial.OccupiedCells.GetBorderCells()
        .Where(cell => cell is { X: >= 0, Y: >= 0 })
        .Select(cell => pathNetwork.IsCellFree(cell, AllowedPathGroups) ? cell : pathNetwork.GetNextFreeCell(cell, AllowedPathGroups))
        .MinBy(cell => Math.Abs(cell.X - start.X) + Math.Abs(cell.Y - start.Y));

    public virtual IEnumerable<string> GetIcons(EmployeeDataProvider employee) => [HutIcon];

    public virtual void RegisterWalkingWorker(EmployeeDataProvider employee)
    {
    }

    public virtual void DeRegisterWalkingWorker(EmployeeDataProvider employee)
    {
    }

    public virtual void VisualizeCause(HasJobResultType cause, EmployeeDataProvider employee)
    {
        if (cause == LivingPlaceJobResultType.Occupied)
            messageBus.Publish(new ShowScrollingMessageMessage(this, Loca.Get("living_place_occupied"), Color.White, Owner));
    }

    public virtual IEnumerable<IWorkingOption>? GetWorkingOptions() => null;

    // A villager wants either a home or work, so a home is never one choice among several.
    public virtual ContextMenuButtonConfig GetJobButtonConfig() => throw new NotImplementedException();

    public virtual WorkingOptionButtonConfig GetOptionButtonConfig(IWorkingOption option) => new();
}

public class LivingPlaceJobResultType : HasJobResultType
{
    public static HasJobResultType Occupied { get; } = Add();
}
