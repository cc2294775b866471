/*
 * Lets villagers into the own park and takes them out again, keeping the park's population count
 * in step. Rewards raise a counter of newcomers still owed; each simulation tick tries to redeem
 * one of them while the population is below the limit. A removal or freshly arrived data can also
 * top the tribe up to a fixed minimum, which asks for neither counter nor limit. Babies enter the
 * count as soon as the server announces them.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Villagers;

// Who comes and who goes.
public partial class EmployeeManager
{
    private const string IgnoreLimit = "ignore_limit";
    private const int LevelOfTopUp = 2;
    private const int FewestVillagers = 3;

    private VOPark? OwnPark => _instanceManager.Own.ParkManager.ParkData;

    public virtual void CreateEmployeeIfPossible()
    {
        if (!MaxPopulationReached())
            ForceCreateEmployee();
    }

    public virtual int GetCurrentPopulation() => OwnPark?.CurrentPopulation ?? 0;

    public virtual void CheckTuppetAnmount()
    {
        // Newcomers need a name.
        if (!IsInitializedSelf || _ownEmployees == null || ServiceLocator.Get<IUserManager>().User.EvoLevel < LevelOfTopUp)
            return;
        // The shortfall is worked out once, before the list grows: one villager gives 3 - 1 = 2
        // newcomers.
        for (var missing = FewestVillagers - _ownEmployees.Count; missing > 0; missing--)
            new CreateEmployeeCommand(LifePhase.ADULT, WorkerType.External, null).Execute();
    }

    public virtual void RemoveEmployee(EmployeeDataProvider employee)
    {
        var (villager, entity) = (employee.Employee, employee.Owner);
        // Deselecting hides the pin and tells the entity's modules, so it happens while the entity
        // is still in the park.
        if (employee.Selected)
            employee.Selected = false;
        // A villager already removed ends here, so the population isn't lowered twice.
        if (_ownEmployees?.Remove(villager) != true)
            return;
        if (FindHome(villager)?.FamilyInfo is { } family)
        {
            // Clearing the couple makes the partner left behind count as single again in
            // IsInCouple.
            family.Employees.RemoveAll(id => id == villager.Id);
            if (family.Couple.Exists(id => id == villager.Id))
                family.Couple.Clear();
        }
        OwnPark!.CurrentPopulation--;
        // Or the spot where it stands would stay taken.
        entity.GetModule<Agents.AgentModule>()?.CancelCurrentJob();
        _instanceManager.Own.EntityManager.RemoveEntity(entity);
        // Follows the lowered population, which the new command reads, and precedes the message,
        // so that its list holds the newcomers too.
        CheckTuppetAnmount();
        _bus.Publish(new EmployeesChangedMessage(this, _ownEmployees));
    }

    private void OnEmployeeReward(Dictionary<string, string> parameters)
    {
        if (OwnPark is not { } park)
            return;
        // Raised first because ForceCreateEmployee refuses at 0. If the tribe is full, the credit
        // stays and a later simulation tick redeems it.
        park.MaySpawnExternalTuppetsCounter++;
        if (parameters.ContainsKey(IgnoreLimit))
            ForceCreateEmployee();
        else
            CreateEmployeeIfPossible();
    }

    /// <summary>
    /// Skips the population limit but still needs the own park and a credit.
    /// </summary>
    private void ForceCreateEmployee()
    {
        if (_instanceManager.IsOwn && OwnPark is { MaySpawnExternalTuppetsCounter: > 0 } park)
            new CreateEmployeeCommand(LifePhase.ADULT, park.CurrentPopulation == 1 ? WorkerType.Start : WorkerType.External, null).Execute();
    }

    /// <summary>
    /// Without a known level the comparison with null is false, so no limit applies.
    /// </summary>
    private bool MaxPopulationReached() => GetCurrentPopulation() >= ServiceLocator.Get<IEvoLevelProvider>().EvoLevel?.PopulationLimit;

    private void OnSimTick(SimTickMessage message)
    {
        CreateEmployeeIfPossible();
        // Copied first, so that an entity can leave the manager during the loop.
        foreach (var entity in _instanceManager.Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.EMPLOYEES).ToArray())
            entity.GetModule<EmployeeDeathModule>()?.CheckDeath(true);
    }

    private void OnBackendSimulation(ParkBackendSimulationMessage message)
    {
        if (message.Simulation.BabyInfo is not { } baby)
            return;
        var family = OwnHomes().FirstOrDefault(building => building.id.Value == baby.BuildingInstanceId?.Value)?.FamilyInfo
            ?? throw new InvalidOperationException("Tried to create baby in building that does not exist");
        // A completion time also makes DetermineName treat the baby's name as taken.
        family.BabyCompletionTime = baby.BabyCompletionTime;
        family.BabyCount++;
        family.BabySkillPoints = baby.BabySkillPoints;
        // It counts from now on, so that nobody takes its place.
        OwnPark!.CurrentPopulation++;
    }
}
