/*
 * Moves villagers into one building's family. ExecuteCommand changes both sides of the link for
 * each of them, the id lists of the old and new home and the villager's own LivingPlaceId, then
 * publishes a single message for the whole group. AddTransferData reports the same villagers and
 * building by id.
 */
using Tuppets.App;
using Tuppets.Park;

namespace Tuppets.Villagers;

/// <summary>Villagers leave the homes that they had and move into another.</summary>
public class AssignToLivingPlaceCommand(IEnumerable<EmployeeDataProvider> employees, BuildingDataProvider building) : AbstractCommand
{
    protected readonly EmployeeDataProvider[] _employees = [.. employees];
    protected readonly BuildingDataProvider _building = building;

    public AssignToLivingPlaceCommand(EmployeeDataProvider employee, BuildingDataProvider building) : this([employee], building)
    {
    }

    public override string CommandName => "assignToLivingPlace";

    protected override void ExecuteCommand()
    {
        foreach (var villager in _employees)
        {
            // Must run before LivingPlaceId changes, since GetLivingPlace finds the old home by
            // that id. Removing before adding also keeps the id single when old and new home are
            // the same.
            villager.GetLivingPlace()?.Data.FamilyInfo?.Employees.RemoveAll(id => id == villager.Id);
            _building.Data.FamilyInfo!.Employees.Add(villager.Id);
            villager.Employee.LivingPlaceId = _building.Data.id;
            villager.Employee.SetXPFactor(LivingPlaceModule.ExperienceFactorOf(_building));
            villager.PlayHappy();
        }
        MessageBus.Publish(new EmployeeAssignedToLivingPlaceMessage(this));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("employee_ids", Array.ConvertAll(_employees, villager => villager.Id));
        data.Add("building_instance_id", _building.Id);
    }
}
