namespace Tuppets.Core;

/// <summary>A cell of an area. Its type tells which neighbours lie outside: across edges or, where there are none of those, across tips.</summary>
public class Tile(int cellX, int cellY, int transitionType)
{
    public const int CENTRAL = 0;
    public const int EDGE_NW = 1, EDGE_NE = 2, EDGE_SE = 4, EDGE_SW = 8;
    public const int CORNER_N = EDGE_NW | EDGE_NE, CORNER_E = EDGE_NE | EDGE_SE, CORNER_S = EDGE_SE | EDGE_SW, CORNER_W = EDGE_SW | EDGE_NW;
    public const int TIP_N = 16, TIP_E = 32, TIP_S = 64, TIP_W = 128;

    public int x = cellX;
    public int y = cellY;
    public int type = transitionType;

    public bool isEdge() => type is EDGE_NW or EDGE_NE or EDGE_SE or EDGE_SW;

    public bool isTip() => type != CENTRAL && (type & (CORNER_N | CORNER_S)) == 0;

    public bool isCorner() => type != CENTRAL && type % 3 == 0;
}
