/*
 * Keeps a pet roaming and hands out its present once it is charged. UpdateSimulation sets the
 * roaming activity and shows the sparkle when the record is charged; a tap in the player's own
 * park then collects the present, or opens the info panel while it is still charging.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Animals;

/// <summary>A pet. It is given to the player, stays where it walks, and sparkles when it has a present.</summary>
public sealed class PetsDataProvider : ParkObjectDataProvider<VOPetsTemplate, VOPets>, ISimulationListener, IEntityClickedModule, IDisposable
{
    private readonly IMessageBus _bus;
    private readonly RewardSparkle _sparkle;

    public PetsDataProvider(GameEntity owner, VOPetsTemplate template, VOPets data, IMessageBus messageBus)
        : base(owner, template, data, GameEntityTypeDrask.Pets)
    {
        _bus = messageBus;
        _sparkle = new RewardSparkle(owner);
        CreateAction = "createPets";
    }

    public bool Collectable => Data.IsCharged();

    public bool AvoidContextMenuWhenHandled => true;

    public Type? ContextMenu => null;

    public void AdvanceSimulation(ParkState state)
    {
    }

    public void UpdateSimulation()
    {
        SetActivity(Creature.Roams);
        CheckCollectEffect();
    }

    public void SetActivity(string activity) => Owner.ShowActivity(activity, "AnimationModule missing for pet with id: " + Data.TemplateId);

    public void CheckCollectEffect()
    {
        // Only ever shows the sparkle; hiding it is left to Collect.
        if (Collectable)
            _sparkle.Show();
    }

    public bool EntityClicked(bool ownPark)
    {
        if (!ownPark)
            return false;
        if (Collectable)
            Collect();
        else
            _bus.Publish(new ShowIngameInfoMessage(this, typeof(PetsIngameInfo), Owner, true, null));
        // The tap counts as handled even if Collect returned without doing anything.
        return true;
    }

    public void Collect()
    {
        // Being charged is not enough: the sparkle must exist too, so a present can't be taken
        // before CheckCollectEffect has shown it.
        if (!Collectable || !_sparkle.Exists)
            return;
        new CollectPetsRewardCommand(this).Execute();
        _sparkle.Hide();
    }

    /// <summary>
    /// Passes the pet itself, so that the answer can write the first present into its record.
    /// </summary>
    public override AbstractCommand CreateEntityCommand() => new CreatePetsCommand(CreateAction, this);

    public void Dispose() => _sparkle.Dispose();
}
