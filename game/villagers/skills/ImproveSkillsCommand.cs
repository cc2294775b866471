/*
 * Carries the levels chosen on the copies over to the villager's own skills, takes the spent
 * points and tells the rest of the game. On the way, ExecuteCommand gathers template ids and
 * levels in _updateData, which AddTransferData hands over for the server.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Villagers;

/// <summary>Spends a villager's points. The server counts them itself, from the levels.</summary>
/// <param name="changedSkills">Copies with the new levels.</param>
public class ImproveSkillsCommand(IEnumerable<ISkill> changedSkills, EmployeeDataProvider employee, uint usedPoints) : AbstractCommand
{
    private readonly List<SkillTransferData> _updateData = [];

    public override string CommandName => "improveSkills";

    protected override void ExecuteCommand()
    {
        var villager = employee.Employee;
        foreach (var changed in changedSkills)
        {
            // A copy may stand for a skill the villager hasn't learnt yet. That one is created
            // from the same template and added first.
            var skill = villager.Skills.FirstOrDefault(skill => skill.Template == changed.Template);
            if (skill == null)
                villager.AddSkill(skill = SkillType.CreateSkillBySkillType(changed.Template.skill_type, changed.Template)!);
            // The level is replaced, not added to: a copy at 3 takes a skill from 1 to 3.
            skill.Level = changed.Level;
            _updateData.Add(new SkillTransferData(changed.Template.Id, changed.Level));
        }
        employee.Owner.GetModule<ExperienceModule>()?.Use(usedPoints);
        // Comes last, so that listeners find the new levels in place.
        MessageBus.Publish(new EmployeeSkilledMessage(employee));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", employee.Id);
        data.Add("changed_skills", _updateData);
    }
}

/// <param name="Id">Of the skill's template.</param>
public record SkillTransferData(string Id, int Level);

/// <summary>A villager has got better at something.</summary>
public class EmployeeSkilledMessage(EmployeeDataProvider employee) : MessageBase(employee)
{
    public EmployeeDataProvider Employee { get; } = employee;
}
