namespace Tuppets.Rules;

/// <summary>What fills, grows back and grows old by itself as time passes.</summary>
public static class Renewal
{
    /// <summary>Where an animal's waits begin.</summary>
    public const float LongestAnimalWait = 100;

    /// <summary>What the bar shows: neither less than nothing nor more than fits.</summary>
    public static float Energy(float energy, float max) => Math.Clamp(energy, 0, Math.Max(0, max));

    /// <summary>By how much a meal fills the food bar. What doesn't fit is lost.</summary>
    public static float Meal(float value, int amount, float food, float max) => Math.Min(value * amount, max - food);

    /// <summary>An animal's wait for its return, or for its next product. It is over at zero.</summary>
    /// <param name="decay">What goes in a minute.</param>
    public static float AnimalWait(float left, float decay, float minutes) => MathF.Max(0, left - (decay * minutes));

    /// <summary>The countdown to the next time that bushes, trees or rocks of a kind grow back.</summary>
    /// <param name="charge">Seconds from one time to the next; 0: it never comes.</param>
    /// <returns>Its new state, and how often it has run out.</returns>
    public static (int Left, int Times) Respawn(int left, int absent, int charge)
    {
        if (left > absent || charge <= 0)
            return (left - absent, 0);
        var overdue = absent - left;
        return (charge - (overdue % charge), (overdue / charge) + 1);
    }

    /// <summary>Seconds to the next present: a tenth more for each use, in whole tens of seconds.</summary>
    public static int PresentWait(int charge, int used) => charge + (used * (charge / 100 * 10));

    /// <summary>The phase of life at an age; 0 before the first one.</summary>
    /// <param name="starts">The ages at which the phases begin.</param>
    public static int LifePhase(ulong age, IEnumerable<uint> starts) => starts.Select((start, index) => start <= age ? index + 1 : 0).Max();
}
