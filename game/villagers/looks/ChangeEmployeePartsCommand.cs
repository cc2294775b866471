using System.Collections;
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>A villager gets the looks of its new phase of life, with a flash in front of the player.</summary>
public class ChangeEmployeePartsCommand(IEmployee employee, GameEntity entity) : AbstractCommand
{
    private const float SecondsToFlash = 0.8f;
    private const float SecondsOfJoy = 2;

    public override string CommandName => "setEmployeeParts";

    protected override void ExecuteCommand()
    {
        var manager = ServiceLocator.Get<IEmployeeManager>();
        // Its own looks count as well, so it gets others when there are some that nobody has.
        var peers = manager.GetEmployees().Where(other => other.LifePhase == employee.LifePhase);
        employee.Parts = BodyPartDefinition.ChooseParts(manager.GetBodyPartDefinitions() ?? [], employee.Gender, employee.LifePhase, peers);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("employee_id", employee.Id);
        data.Add("parts", employee.Parts);
    }

    protected override IEnumerator PlayExecutionEffects()
    {
        if (!LifeSpanModule.IsPlayerTapping)
            MessageBus.Publish(new FocusMessage(entity.Spatial.Cell, this, true));
        var place = (entity.Renderer as MeshRenderModule)?.PrefabInstance?.Position ?? Vector3.Zero;
        MessageBus.Publish(new EffectMessage(this, new ParticleVisualEffect(place, Vector3.UnitY, "ManaStrikeExplosion", null)));
        yield return Wait.Seconds(SecondsToFlash);
        // It may have left the park meanwhile.
        if (entity.Renderer != null)
        {
            MessageBus.Publish(new EntityStateChangedMessage(this, entity));
            entity.GetModule<EmployeeDataProvider>()?.PlayHappy();
        }
        yield return Wait.Seconds(SecondsOfJoy);
    }
}
