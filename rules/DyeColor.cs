namespace Tuppets.Rules;

/// <summary>The numbers under which the colours of dyes travel. The tables name them.</summary>
public enum DyeColor
{
    None = 0,
    Red = 1,
    Green = 2,
    Blue = 3,
    Yellow = 4,
    Orange = 5,
    Violet = 6,
    Turquoise = 7,
    Black = 8,
    r_exclusive_red = 9,
}
