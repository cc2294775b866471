/*
 * Hands a popup the villager and the skill templates on offer; the sequence is kept as given, so a
 * lazy one runs anew at each enumeration.
 */
using Tuppets.Ui;

namespace Tuppets.Villagers;

public class ChooseSkillNotificationData(IEmployee employee, IEnumerable<VOSkillTemplate> skillTemplates) : INotificationData
{
    public string? Title => null;

    public string? Content => "";

    public PopupPriority Priority => default;

    public bool ShowInForeignPark => false;

    public IEmployee Employee { get; } = employee;

    public IEnumerable<VOSkillTemplate> SkillTemplates { get; } = skillTemplates;
}
