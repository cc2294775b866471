using Tuppets.App;
using Tuppets.Park;
using Tuppets.Progress;

namespace Tuppets.Animals;

/// <summary>Tells the server where a pet that was given has turned up. The answer brings its first present.</summary>
public class CreatePetsCommand(string name, PetsDataProvider pet) : CreateEntityCommand(name, pet, null)
{
    public override string CommandName => "createRewardPets";

    public override void ActionDone(ExecutionBatchResult result)
    {
        base.ActionDone(result);
        pet.Data.ReadCreation(result);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        // Nobody has built it.
        data.Remove("construction_id");
        data.Remove("work_times");
        data.Remove("flipped");
    }
}
