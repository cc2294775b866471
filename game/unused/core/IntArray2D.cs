/*
 * An integer grid whose getInt and localGetInt hand 0 to the lookup, while directGetInt hands it
 * nothing.
 */
namespace Tuppets.Core;

public sealed class IntArray2D() : Array2D<int>(0, 0, 0, 0)
{
    public int getInt(int x, int y) => get(x, y, 0);

    public int localGetInt(int x, int y) => localGet(x, y, 0);

    public int directGetInt(int x, int y) => directGet(x, y);
}
