using Engine;
using Tuppets.Rules;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>The colours of clothing.</summary>
public interface IDyeManager : IProductTemplateExtender
{
    /// <summary>Asks first when the piece has another colour already.</summary>
    void AssignDyeToSlot(IEmployeeInventorySlot slot, IDyeTemplate dye, IEmployee employee);

    /// <summary>Lets the figure show the slot's colour.</summary>
    void UpdateEmployeeSlotColor(IEmployee employee, IEmployeeInventorySlot? slot);

    /// <summary>Magenta for a dye that the figures don't know.</summary>
    Color GetColor(DyeColor dyeColor);

    /// <summary>What a villager wears and this dye would change best; none when nothing takes a colour.</summary>
    IEmployeeInventorySlot? FindPiece(IDyeTemplate dye, IEmployee employee);
}
