/*
 * Offers small integer helpers, a seeded random source and two ways of visiting the numbers below
 * a length in mixed order. One Permutation constructor draws Init and Mul for GetPermutatedIndex
 * and needs no table; the other shuffles a table for GetPermutatedIndexAlt. Each constructor
 * serves only its own getter.
 */
using Engine;

namespace Tuppets.App;

public static class MathUtilities
{
    public static void Swap(ref int a, ref int b) => (a, b) = (b, a);

    public static int GetGreatestCommonFactor(int z1, int z2)
    {
        // Euclid's method: 12 and 18 become (18, 12), then (12, 6), and 6 is returned. A z2 of 0
        // throws DivideByZeroException.
        while (z1 % z2 != 0)
            (z1, z2) = (z2, z1 % z2);
        return z2;
    }

    public class RandomSequence(int seed)
    {
        private readonly Random _random = new(seed);

        public RandomSequence() : this(World.Current.Random.Next())
        {
        }

        /// <summary>From <paramref name="min"/> up to, but not, <paramref name="max"/>.</summary>
        public int Range(int min, int max) => _random.Next(min, max);

        public float Range(float min, float max) => min + ((max - min) * (float)NextDouble());

        public double NextDouble() => _random.NextDouble();
    }

    /// <summary>Gives the numbers below a length in a mixed order.</summary>
    public class Permutation
    {
        public readonly int Len;
        public readonly int Init;
        public readonly int Mul;
        public readonly int[] Sequence = [];

        /// <summary>Worked out for each number, so that any length will do.</summary>
        public Permutation(int len, RandomSequence sequence)
        {
            Len = len;
            Init = sequence.Range(0, len - 1);
            // Short lengths are drawn apart, because the range from 3 to len - 1 below would be
            // empty or reversed.
            if (len <= 4)
            {
                Mul = sequence.Range(1, len);
                return;
            }
            // Mul must share no factor with the length, or indices would repeat. With Len 10, Mul
            // 3 and Init 2, the indices 0 to 9 give 6, 9, 2, 5, 8, 1, 4, 7, 0, 3.
            do
                Mul = sequence.Range(3, len - 1);
            while (GetGreatestCommonFactor(Mul, len) != 1);
        }

#pragma warning disable IDE0060 // Only tells the two ways apart.
        /// <summary>Kept in a table.</summary>
        public Permutation(int len, bool ignore)
#pragma warning restore IDE0060
        {
            Len = len;
            Sequence = [.. Enumerable.Range(0, len)];
            for (var i = 0; i < len; i++)
            {
                var other = World.Current.Random.Next(len);
                (Sequence[i], Sequence[other]) = (Sequence[other], Sequence[i]);
            }
        }

        public int GetPermutatedIndex(int i) => unchecked(Mul * (i + Init)) % Len;

        public int GetPermutatedIndexAlt(int i) => Sequence[i];
    }
}
