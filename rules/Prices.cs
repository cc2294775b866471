namespace Tuppets.Rules;

/// <summary>Prices in whole crystals. In single precision and in this order: another one may round to another crystal.</summary>
public static class Prices
{
    private const double Hour = 3600;
    private const float ChamberGrowth = 1.2f;
    private const int ClosedPockets = 3;

    /// <summary>The share of a job's price that is still to be worked.</summary>
    /// <param name="whole">The price of the whole job.</param>
    public static uint Rest(float whole, int elapsed, int duration, int amount)
    {
        var share = duration == 0 ? 0 : Math.Max(duration - elapsed, 0) / (float)duration;
        return Round(amount * (share * whole));
    }

    /// <inheritdoc cref="Rest(float, int, int, int)"/>
    /// <param name="rest">Seconds to the end; none while nobody works.</param>
    public static uint Rest(float whole, long? rest, int duration, int amount) => Rest(whole, Elapsed(duration, rest), duration, amount);

    public static int Elapsed(int duration, long? rest) => (int)Math.Max(0, duration - (rest ?? duration));

    /// <summary>Seconds that a harvest takes with the worker's skill.</summary>
    public static int HarvestDuration(int length, float bonus) => (int)MathF.Ceiling(1 / bonus * length);

    /// <summary>Seconds that a job at an animal takes with the worker's skill.</summary>
    public static int AnimalDuration(int length, float bonus) => (int)MathF.Ceiling(length / bonus);

    /// <summary>The share of a batch that is still to be made.</summary>
    /// <param name="whole">The price of one piece.</param>
    /// <param name="duration">Seconds for one piece.</param>
    public static uint Production(float whole, int duration, int quantity, float bonus, long? rest)
    {
        var total = duration * quantity * (1 / MathF.Max(1, bonus));
        var remaining = rest ?? total;
        var share = total > 0 ? (total - (total - remaining)) / total : 0;
        return Round(whole * share * quantity);
    }

    /// <summary>Each hour that has begun costs the same.</summary>
    public static uint Hours(double seconds, uint each) => (uint)Math.Max(0, Math.Ceiling(seconds / Hour)) * each;

    /// <summary>What is missing in the food bar.</summary>
    /// <param name="step">Food for the price of one step.</param>
    public static uint Food(float max, float current, float step, uint each) => Round(MathF.Ceiling(max - current) / step * each);

    /// <summary>What is missing in the energy bar. Each step that has begun costs the same.</summary>
    public static uint Energy(float max, float current, float step, uint each) => (uint)Math.Max(0, MathF.Ceiling((max - current) / step)) * each;

    /// <summary>More room in the basket. Each time costs more than the one before.</summary>
    public static uint BasketSpace(uint first, int bought, float growth) => (uint)Math.Ceiling(first * Math.Pow(bought + 1, growth));

    /// <summary>One more place in a chamber of the cave. Each costs more than the one before.</summary>
    /// <param name="free">Places with which the chamber begins.</param>
    public static uint ChamberPlace(float first, int places, int free) => Round(first * MathF.Pow(Math.Max(1, places + 1 - free), ChamberGrowth));

    /// <summary>Which of a villager's closed pockets is opened next; each has a price of its own.</summary>
    /// <param name="closed">How many are closed still.</param>
    public static int NextPocket(int closed) => ClosedPockets + 1 - closed;

    public static uint Goods(IEnumerable<(float Price, int Count)> goods) => Round(goods.Sum(row => row.Price * Math.Max(0, row.Count)));

    /// <param name="share">Of the price of a new one.</param>
    public static uint Mending(float price, float share) => Round(price * share);

    private static uint Round(float price) => (uint)Math.Max(0, MathF.Ceiling(price));
}
