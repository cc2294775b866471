/*
 * Refuses a placement unless rotation and scale are finite and both cells lie from 0 to 511;
 * CreateObject and UpdateObject call it before they write.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.Park;

public static class Grid
{
    private const int Size = 512;

    public static void Check(int x, int y, float rotation = 0, float scale = 1)
    {
        if (!float.IsFinite(rotation) || !float.IsFinite(scale))
            throw new Refusal("rotation and scale have to be numbers");
        if (x is < 0 or >= Size || y is < 0 or >= Size)
            throw new Refusal($"({x}, {y}) lies outside the park");
    }
}
