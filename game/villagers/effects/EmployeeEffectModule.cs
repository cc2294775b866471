using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.Villagers;

/// <summary>The effects that are on a villager. Each counts once, however often it is activated.</summary>
public class EmployeeEffectModule : IGameEntityModule, ISimulationListener
{
    private readonly Dictionary<EmployeeEffectType, IEffectHandler> _handlers = [];
    private readonly List<IEmployeeEffect> _activeEffects = [];
    private readonly MovementSpeedEffectHandler _speed;
    private readonly SkillLevelEffectHandler _skills = new();
    private readonly IEmployee _employee;
    private readonly IMessageBus _bus;

    /// <summary>What the villager wears counts from the start, so also for the work that it goes on with.</summary>
    public EmployeeEffectModule(EmployeeDataProvider employee, IMessageBus bus)
    {
        (_employee, _bus) = (employee.Employee, bus);
        _handlers[EmployeeEffectType.MovementSpeed] = _speed = new MovementSpeedEffectHandler(employee.Owner);
        _handlers[EmployeeEffectType.UnlockSlot] = new UnlockSlotEffectHandler();
        foreach (var type in Enum.GetValues<EmployeeEffectType>().Where(type => SkillLevelEffectHandler.MapType(type) != SkillType.NONE))
            _handlers[type] = _skills;
        foreach (var effect in _employee.GetEquipment().SelectMany(piece => EffectsOf(piece.Template)))
            InitializeEffect(effect);
    }

    public virtual GameEntity Owner { get; set; } = null!;

    public void InitializeEffect(IEmployeeEffect effect) => Add(effect)?.InitializeEffect(_employee, effect);

    public void ActivateEffect(IEmployeeEffect effect)
    {
        if (Add(effect) is not { } handler)
            return;
        handler.ActivateEffect(_employee, effect);
        _bus.Publish(new EmployeeEffectsChangedMessage(this, _employee));
    }

    public void DeactivateEffect(IEmployeeEffect effect)
    {
        if (!_activeEffects.Remove(effect))
            return;
        _handlers[effect.Type].DeactivateEffect(_employee, effect);
        _bus.Publish(new EmployeeEffectsChangedMessage(this, _employee));
    }

    public void PutOn(IEquipmentTemplate? template)
    {
        foreach (var effect in EffectsOf(template))
            ActivateEffect(effect);
    }

    public void TakeOff(IEquipmentTemplate? template)
    {
        foreach (var effect in EffectsOf(template))
            DeactivateEffect(effect);
    }

    public virtual void AdvanceSimulation(ParkState state)
    {
    }

    // The figure comes later than the entity and is built anew now and then; the table of skills may come later too.
    public virtual void UpdateSimulation()
    {
        if (_activeEffects.Count == 0)
            return;
        _speed.Apply();
        _skills.Apply(_employee);
    }

    private static IEnumerable<IEmployeeEffect> EffectsOf(IEquipmentTemplate? template) => template?.GetExtensionData<IEmployeeEffectsTemplate>()?.Effects ?? [];

    /// <returns>None for an effect that is active already, or that does nothing.</returns>
    private IEffectHandler? Add(IEmployeeEffect effect)
    {
        if (_activeEffects.Contains(effect) || !_handlers.TryGetValue(effect.Type, out var handler))
            return null;
        _activeEffects.Add(effect);
        return handler;
    }
}

/// <summary>A villager's speed, pockets or skills have changed with what it wears.</summary>
public class EmployeeEffectsChangedMessage(object sender, IEmployee employee) : MessageBase(sender)
{
    public IEmployee Employee { get; } = employee;
}
