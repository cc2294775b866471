namespace Tuppets.Items;

public interface IEquipmentManager
{
    IEquipmentTemplate? GetTemplate(string id);
}
