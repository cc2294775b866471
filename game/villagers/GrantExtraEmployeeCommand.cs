/*
 * Creates a villager through the base command, then gives it experience points to start with and
 * adds them to the data that is sent.
 */
namespace Tuppets.Villagers;

/// <summary>A villager as a reward, who has already learnt something.</summary>
public class GrantExtraEmployeeCommand(uint lifePhase, WorkerType workerType, VOFamilyInfo? familyInfo, int skillPoints)
    : CreateEmployeeCommand(lifePhase, workerType, familyInfo)
{
    public override string CommandName => "createRewardExtraEmployee";

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        // A negative amount counts as 0: cast to ulong unchecked, -5 would become a huge number.
        NewEmployee.Experience.PointsTotal = NewEmployee.Experience.Points = (ulong)Math.Max(0, skillPoints);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("skill_points", skillPoints);
    }
}
