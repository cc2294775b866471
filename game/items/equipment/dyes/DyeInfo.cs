using Engine;
using Tuppets.Rules;

namespace Tuppets.Items;

/// <summary>The colour that a dye gives.</summary>
public class DyeInfo
{
    public DyeColor DyeColor;

    public Color Color;
}
