namespace Tuppets.Core;

public static class MathUtil
{
    /// <summary>The remainder as a number from 0 to <paramref name="mod"/> - 1, for negative numbers too.</summary>
    public static int PositiveModulo(int x, int mod) => ((x % mod) + mod) % mod;
}
