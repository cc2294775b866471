using System.IO;

namespace Tuppets.Core;

public sealed partial class CellSet
{
    private static readonly (int X, int Y)[] _growth = [(-1, 0), (1, 0), (0, -1), (0, 1)];

    /// <summary>Rectangles that hold each cell once; each is grown as far as it goes from the first cell that is left.</summary>
    public IEnumerable<Rectangle2D> GetLargestRectangles()
    {
        var left = FromCells(_cells);
        while (left.Count > 0)
        {
            var first = left.First();
            var box = new Rectangle2D(first.X, first.Y, 1, 1, first.Z, 1);
            while (_growth.Select(step => Beside(box, step.X, step.Y)).FirstOrDefault(edge => left.ContainsAll(CellsOf(edge))) is { } edge)
                box.Merge(edge);
            left.Remove(box.X, box.Y, box.Width, box.Height, box.Z, box.Depth);
            yield return box;
        }
    }

    /// <summary>A count, then three 16-bit numbers a cell.</summary>
    /// <exception cref="OverflowException">A cell doesn't fit; nothing is written.</exception>
    public void Serialize(BinaryWriter writer)
    {
        var numbers = _cells.SelectMany(cell => checked(new[] { (short)cell.X, (short)cell.Y, (short)cell.Z })).ToList();
        writer.Write((uint)Count);
        numbers.ForEach(writer.Write);
    }

    public void Deserialize(BinaryReader reader)
    {
        Clear();
        for (var left = reader.ReadUInt32(); left > 0; left--)
            Add(Cell.GetCell(reader.ReadInt16(), reader.ReadInt16(), reader.ReadInt16()));
    }

    /// <summary>A count, then six bytes a rectangle.</summary>
    /// <exception cref="OverflowException">The rectangles are too many, too large or too far out; nothing is written.</exception>
    public void SerializeCompact(BinaryWriter writer)
    {
        var boxes = GetLargestRectangles().ToList();
        byte[] bytes = [checked((byte)boxes.Count), .. boxes.SelectMany(box => checked(new[] { Signed(box.X), Signed(box.Y), Signed(box.Z), (byte)box.Width, (byte)box.Height, (byte)box.Depth }))];
        writer.Write(bytes);

        static byte Signed(int number) => (byte)checked((sbyte)number);
    }

    public void DeserializeCompact(BinaryReader reader)
    {
        Clear();
        for (int left = reader.ReadByte(); left > 0; left--)
        {
            var (x, y, z) = (reader.ReadSByte(), reader.ReadSByte(), reader.ReadSByte());
            Add(x, y, reader.ReadByte(), reader.ReadByte(), z, reader.ReadByte());
        }
    }

    private static CellSet CellsOf(Rectangle2D box) => new(box.X, box.Y, box.Width, box.Height, box.Z, box.Depth);

    private static Rectangle2D Beside(Rectangle2D box, int x, int y) =>
        new(x > 0 ? box.X2 : box.X + x, y > 0 ? box.Y2 : box.Y + y, x == 0 ? box.Width : 1, y == 0 ? box.Height : 1, box.Z, 1);
}
