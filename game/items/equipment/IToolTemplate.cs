/*
 * Holds what a tool adds to its equipment template: a work bonus, fixed at creation.
 */
namespace Tuppets.Items;

public interface IToolTemplate : IEquipmentTemplateExtension
{
    float WorkBonus { get; }
}

public class VOToolTemplate : IToolTemplate
{
    public virtual float WorkBonus { get; init; }

    public virtual IEquipmentTemplate EquipmentTemplate { get; set; } = null!;
}
