/*
 * Moves two villagers into a home through the base command, then records them as its couple and
 * resets its baby count. The effects play at the home first and then at each partner, and
 * FamilyStartedMessage tells the rest of the game.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Two villagers move into a home as its couple. Whoever else lives there stays.</summary>
public class StartFamilyCommand(IEnumerable<EmployeeDataProvider> employees, BuildingDataProvider building) : AssignToLivingPlaceCommand(employees, building)
{
    private const float SecondsToHearts = 0.8f;
    private const float HeartHeight = 1.5f;

    public override string CommandName => "startFamily";

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        var family = _building.Data.FamilyInfo!;
        family.BabyCount = 0;
        // False sorts before true, so the male partner comes first, in whatever order the two were
        // tapped.
        family.Couple = [.. _employees.OrderBy(partner => partner.Employee.Gender != Gender.Male).Select(partner => (MongoId)partner.Id)];
    }

    protected override IEnumerator PlayExecutionEffects()
    {
        Show("ManaStrikeExplosion", _building.Owner.Spatial.OccupiedCells.MiddleAt(0), 1);
        yield return Wait.Seconds(SecondsToHearts);
        foreach (var partner in _employees)
        {
            // Looked up after the wait, since a figure may be gone by then; the other partner
            // still gets the hearts.
            if ((partner.Owner?.GetModule<AgentModule>()?.Controller as HumanActorController).Alive() is not { } figure)
                continue;
            partner.PlayHappy();
            Show("LoveEffect", figure.GetPosition(), HeartHeight);
        }
    }

    protected override void OnCommandAdded() => MessageBus.Publish(new FamilyStartedMessage(this));

    private void Show(string effect, Vector3 place, float height) =>
        MessageBus.Publish(new EffectMessage(this, new ParticleVisualEffect(place, new Vector3(0, height, 0), effect, null)));
}
