using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Halves a picture again and again, down to one pixel. The GPU could do that, but a software renderer compiles a program for it
/// and then waits for all its threads after each step, which makes a window full of cards stutter.
/// </summary>
internal static unsafe class MipmapBuilder
{
    private const uint EveryOther = 0x00FF00FF;

    /// <summary>Appends the copies to a picture of four bytes a pixel.</summary>
    public static void AddTo(ref Image image)
    {
        if (image.Data == null)
            return;
        var (width, height) = (image.Width, image.Height);
        var levels = int.Log2(Math.Max(width, height)) + 1;
        var pixels = Enumerable.Range(0, levels).Sum(level => Side(width, level) * Side(height, level));
        image.Data = Raylib.MemRealloc(image.Data, (uint)pixels * sizeof(uint));
        image.Mipmaps = levels;
        var from = (uint*)image.Data;
        for (var level = 0; level + 1 < levels; level++)
            from = Halve(from, Side(width, level), Side(height, level));
    }

    private static int Side(int whole, int level) => Math.Max(1, whole >> level);

    /// <returns>The copy, which lies right behind its original.</returns>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static uint* Halve(uint* from, int width, int height)
    {
        var copy = from + (width * height);
        var to = copy;
        var columns = Steps(width);
        foreach (var (top, bottom, down) in Steps(height))
        {
            uint* upper = from + (top * width), lower = from + (bottom * width);
            foreach (var (left, right, across) in columns)
                *to++ = Mix(Mix(upper[left], upper[right], across), Mix(lower[left], lower[right], across), down);
        }
        return copy;
    }

    // Between which two pixels each new one lies. Of an odd number none is dropped, or the picture would shift.
    private static (int First, int Second, uint Share)[] Steps(int length)
    {
        var steps = new (int, int, uint)[Side(length, 1)];
        for (var i = 0; i < steps.Length; i++)
        {
            var place = ((i + 0.5) * length / steps.Length) - 0.5;
            steps[i] = ((int)place, Math.Min((int)place + 1, length - 1), (uint)(place % 1 * 256));
        }
        return steps;
    }

    // The share is the second's, out of 256. Two of the four bytes are mixed at a time.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static uint Mix(uint first, uint second, uint share)
    {
        const uint half = 0x00800080;
        var even = ((first & EveryOther) * (256 - share)) + ((second & EveryOther) * share) + half;
        var odd = (((first >> 8) & EveryOther) * (256 - share)) + (((second >> 8) & EveryOther) * share) + half;
        return ((even >> 8) & EveryOther) | (odd & ~EveryOther);
    }
}
