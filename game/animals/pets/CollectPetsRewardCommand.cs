/*
 * Collects a pet's charged reward through the base command, given the pet's record and charge
 * time, and adds the pet's instance and template ids for the server.
 */
using Tuppets.Progress;

namespace Tuppets.Animals;

public class CollectPetsRewardCommand(PetsDataProvider pet) : CollectChargedRewardCommand(pet.Data, pet.Template.ChargeTime, pet.Owner)
{
    public override string CommandName => "collectPetsReward";

    protected override bool CountsUse => false;

    protected override bool IsAnnounced => false;

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", pet.Id);
        data.Add("prototype_id", pet.Template.id);
    }
}
