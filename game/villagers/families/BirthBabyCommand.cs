/*
 * Creates the child through the base command, then ties it to the family: parents, home, skill
 * points and a place on the family's list. Last it clears the baby's completion time and name, so
 * the family no longer carries the data of this birth.
 */
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Tutorial;

namespace Tuppets.Villagers;

/// <summary>The baby that has grown in a home becomes a villager.</summary>
public class BirthBabyCommand : CreateEmployeeCommand
{
    private readonly VOFamilyInfo _family;
    private readonly GameEntity _livingPlace;

    public BirthBabyCommand(VOFamilyInfo family, Cell spawningCell, GameEntity livingPlace) : base(LifePhase.CHILD, WorkerType.Born, family)
    {
        (_family, _livingPlace) = (family, livingPlace);
        SpawnAtCell = spawningCell;
    }

    public override string CommandName => "birthBaby";

    protected override void ExecuteCommand()
    {
        // Checked before anything is created, so a vanished home leaves no child behind.
        if (!LivingPlaceModule.AllOf(Parks.Own.EntityManager).Any(home => home.Building.Data.id.Equals(_family.BuildingInstanceId)))
            throw new InvalidOperationException("Tried to create baby in building that does not exist");
        base.ExecuteCommand();
        var villagers = ServiceLocator.Get<IEmployeeManager>();
        // Each adult on the family's list becomes a parent, not just the couple. An id that no
        // longer finds a villager gives null and drops out.
        NewEmployee.Parents.AddRange(_family.Employees.Where(id => villagers.GetEmployee(id)?.LifePhase == LifePhase.ADULT));
        NewEmployee.LivingPlaceId = _family.BuildingInstanceId;
        // The points go to the current figure and to the total alike, so that the two stay in
        // step.
        NewEmployee.Experience.Points += (uint)_family.BabySkillPoints;
        NewEmployee.Experience.PointsTotal += (uint)_family.BabySkillPoints;
        _family.Employees.Add(NewEmployee.id);
        (_family.BabyCompletionTime, _family.BabyNameId) = (null, null);
    }

    // It has been counted since it was announced.
    protected override void Count(Park.VOPark park)
    {
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("building_instance_id", _family.BuildingInstanceId);
    }

    protected override void OnCommandAdded()
    {
        MessageBus.Publish(new HideIngameInfoMessage(this, typeof(LivingPlaceIngameInfo), _livingPlace, true));
        ServiceLocator.Get<IStatistics>().IncrementStat(StatisticTypes.TYPE_BABIES_BORN, 1);
    }
}
