namespace Tuppets.Items;

public interface IWeaponTemplate : IEquipmentTemplateExtension
{
    /// <summary>In cells: a hunter strikes from nearer than this.</summary>
    double Range { get; set; }
}

public class VOWeaponTemplate : IWeaponTemplate
{
    public virtual IEquipmentTemplate EquipmentTemplate { get; set; } = null!;

    public virtual double Range { get; set; }
}
