namespace Tuppets.Items;

/// <summary>What all pieces of one kind of equipment have in common.</summary>
public interface IEquipmentTemplate
{
    string Id { get; }

    IProductTemplate ProductTemplate { get; }
}
