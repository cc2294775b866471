using Tuppets.Agents;
using Tuppets.Core;

namespace Tuppets.Villagers;

/// <summary>Each effect adds its share of the speed that the figure had at first.</summary>
public class MovementSpeedEffectHandler(GameEntity entity) : IEffectHandler
{
    private readonly List<IEmployeeEffect> _effects = [];
    private float? _defaultMovementSpeed;

    public void ActivateEffect(IEmployee employee, IEmployeeEffect effect)
    {
        _effects.Add(effect);
        Apply();
    }

    public void DeactivateEffect(IEmployee employee, IEmployeeEffect effect)
    {
        _effects.Remove(effect);
        Apply();
    }

    /// <summary>Does nothing while there is no figure.</summary>
    public void Apply()
    {
        if ((_effects.Count == 0 && _defaultMovementSpeed == null) || entity.GetModule<AgentModule>()?.Controller is not { } figure)
            return;
        _defaultMovementSpeed ??= figure.DefaultMovementSpeed;
        figure.DefaultMovementSpeed = _defaultMovementSpeed.Value * (1 + _effects.Sum(effect => effect.Value));
    }
}
