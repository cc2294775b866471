/*
 * Data of one equipment kind, filled in by EquipmentManager, with what each specific manager adds.
 */
using Tuppets.Park;

namespace Tuppets.Items;

public class VOEquipmentTemplate : AbstractExtensionDataProvider<IEquipmentTemplateExtension>, IEquipmentTemplate
{
    public virtual MongoId Id { get; set; }

    public virtual List<ActivityType> ActivityTypes { get; set; } = [];

    public virtual float Durability { get; set; }

    /// <summary>
    /// Not set when EquipmentManager creates the template; prices and stock changes need it.
    /// </summary>
    public virtual IProductTemplate ProductTemplate { get; set; }

    public override void AddExtensionData(IEquipmentTemplateExtension? data)
    {
        data?.EquipmentTemplate = this;
        base.AddExtensionData(data);
    }
}
