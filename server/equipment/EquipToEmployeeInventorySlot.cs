namespace Tuppets.Server.Equipment;

/// <summary>Fills an empty pocket; a worn-out thing in it is thrown away.</summary>
public sealed class EquipToEmployeeInventorySlot : PocketCommand
{
    public required string equipment_template_id;

    public override object? Run()
    {
        Fill(Slot, equipment_template_id);
        return null;
    }
}
