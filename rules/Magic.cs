namespace Tuppets.Rules;

/// <summary>What potions and charms do to something that is under way.</summary>
public static class Magic
{
    /// <summary>Seconds that a potion takes off the work.</summary>
    /// <param name="isShare">The amount is in percent.</param>
    public static long Hasten(long rest, float amount, bool isShare) => (long)(isShare ? rest * amount / 100 : amount);

    /// <summary>Pieces by which a potion makes a batch larger.</summary>
    /// <param name="isShare">The amount is in percent.</param>
    public static int Enlarge(int quantity, float amount, bool isShare) => (int)(isShare ? MathF.Ceiling(quantity * amount / 100) : amount);

    /// <summary>Seconds that a charm takes off the wait for a baby.</summary>
    /// <param name="left">The share that is left.</param>
    public static long Shorten(long rest, float left) => (long)((1 - left) * rest);
}
