using Engine;
using Tuppets.Items;

namespace Tuppets.Agents;

/// <summary>The colours that villagers and their clothes can have.</summary>
public interface IActorFactoryConfig
{
    List<Color> HairColors { get; }

    List<Color> SkinColors { get; }

    List<Color> ClothColors { get; }

    List<Color> ShoeColors { get; }

    List<Color> AccessoryColors { get; }

    List<DyeInfo> DyeColors { get; }
}
