using System.Globalization;
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Villagers;

/// <summary>One of the shapes that a part of a villager can have.</summary>
public class BodyPartVariant
{
    public BodyPartVariant(IGraphSerializer variant)
    {
        Id = variant.GetAttribute("id", "");
        MinPhase = ReadPhase(variant, "minPhase");
        MaxPhase = ReadPhase(variant, "maxPhase");
        if (variant.HasAttribute("category"))
            Category = Enum.Parse<ClothingType>(variant.GetAttribute("category", ""), true);
    }

    /// <summary>Names the object in the figure's model.</summary>
    public string Id { get; set; }

    /// <summary>First phase of life in which it may be chosen.</summary>
    public uint MinPhase { get; set; }

    public uint MaxPhase { get; set; }

    /// <summary>Anything but none is put on and never grows by itself.</summary>
    public ClothingType Category { get; set; }

    private static uint ReadPhase(IGraphSerializer variant, string name) => uint.Parse(variant.GetAttribute(name, ""), CultureInfo.InvariantCulture);
}
