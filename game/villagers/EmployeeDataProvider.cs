using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Villagers;

/// <summary>The villager that an entity is.</summary>
public class EmployeeDataProvider(GameEntity owner, IEmployee data) : IGameEntityModule, ITemplateNameProviderModule
{
    public virtual GameEntity Owner { get; set; } = owner;

    public IEmployee Data { get; } = data;

    public virtual string TemplateName => GameEntityType.TypeString;

    public virtual GameEntityType GameEntityType => GameEntityTypeDrask.EMPLOYEES;
}
