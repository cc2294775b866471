using System.Numerics;
using Engine;

namespace Tuppets.View;

/// <summary>Distances that the game's rules give count in an older layout; here they become units of the interface.</summary>
public static class RuleUnits
{
    private const float OldHeight = 1536;

    public const float ToInterface = Interface.Height / OldHeight;

    public static int Scaled(int distance) => (int)MathF.Round(distance * ToInterface);

    public static Vector2 Scaled(Vector2 distance) => distance * ToInterface;
}
