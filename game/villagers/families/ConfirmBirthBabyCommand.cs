using Tuppets.App;

namespace Tuppets.Villagers;

/// <summary>Tells the server what the baby on the way is to be called.</summary>
public class ConfirmBirthBabyCommand(VOFamilyInfo familyInfo) : AbstractCommand
{
    public override string CommandName => "confirmBabyBirth";

    protected override void ExecuteCommand()
    {
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("building_instance_id", familyInfo.BuildingInstanceId);
        data.Add("baby_name_id", familyInfo.BabyNameId);
        data.Add("baby_gender", (int)familyInfo.BabyGender);
    }
}
