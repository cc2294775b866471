namespace Tuppets.Villagers;

/// <summary>Brings effects of one kind about, and takes them back.</summary>
public interface IEffectHandler
{
    /// <summary>For an effect that was on when the park was left.</summary>
    void InitializeEffect(IEmployee employee, IEmployeeEffect effect) => ActivateEffect(employee, effect);

    void ActivateEffect(IEmployee employee, IEmployeeEffect effect);

    void DeactivateEffect(IEmployee employee, IEmployeeEffect effect);
}
