using Tuppets.App;

namespace Tuppets.Items;

/// <summary>What is left of one supplier can be harvested at the other from now on.</summary>
public class SwapMaterialSupplierQuarriesCommand(MaterialSupplierDataProvider supplier1, MaterialSupplierDataProvider supplier2) : AbstractCommand
{
    public override string CommandName => "swapMaterialSupplierQuarries";

    protected override void ExecuteCommand() =>
        (supplier1.QuarriesLeft, supplier2.QuarriesLeft) = (supplier2.QuarriesLeft, supplier1.QuarriesLeft);

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id_a", supplier1.Id);
        data.Add("instance_id_b", supplier2.Id);
    }
}
