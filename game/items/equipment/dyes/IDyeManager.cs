using Engine;
using Tuppets.Rules;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>The colours of clothing.</summary>
public interface IDyeManager : IProductTemplateExtender
{
    /// <summary>Asks first when the piece has a colour already.</summary>
    void AssignDyeToSlot(IEmployeeInventorySlot slot, IDyeTemplate dye, IEmployee employee);

    /// <summary>Lets the figure show the slot's colour.</summary>
    void UpdateEmployeeSlotColor(IEmployee employee, IEmployeeInventorySlot? slot);

    /// <summary>Magenta for a dye that the figures don't know.</summary>
    Color GetColor(DyeColor dyeColor);
}
