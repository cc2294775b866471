using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <param name="Color">Multiplied by its cover already; its alpha tells how much of what lies behind it hides.</param>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal readonly record struct ParticleCorner(Vector3 Position, Color Color, Vector2 Spot);

/// <summary>Quads that are new in each picture.</summary>
internal sealed unsafe class ParticleBuffer : IDisposable
{
    private const int MostQuads = 4096;
    private const int Float = 0x1406;
    private const int UnsignedByte = 0x1401;

    private readonly ParticleCorner[] _corners = new ParticleCorner[MostQuads * 4];
    private uint _array;
    private uint _vertices;
    private uint _elements;
    private int _count;

    public void Add(ParticleCorner a, ParticleCorner b, ParticleCorner c, ParticleCorner d)
    {
        if (_count == MostQuads)
            return;
        var at = _count++ * 4;
        (_corners[at], _corners[at + 1], _corners[at + 2], _corners[at + 3]) = (a, b, c, d);
    }

    public void Draw()
    {
        if (_count == 0)
            return;
        if (_array == 0)
            Make();
        fixed (void* data = _corners)
            Rlgl.UpdateVertexBuffer(_vertices, data, _count * 4 * sizeof(ParticleCorner), 0);
        Rlgl.EnableVertexArray(_array);
        Rlgl.DrawVertexArrayElements(0, _count * 6, null);
        Rlgl.DisableVertexArray();
        _count = 0;
    }

    public void Dispose()
    {
        if (_array == 0)
            return;
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_vertices);
        Rlgl.UnloadVertexBuffer(_elements);
        _array = 0;
    }

    private void Make()
    {
        var order = new ushort[MostQuads * 6];
        for (var i = 0; i < MostQuads; i++)
        {
            var corner = i * 4;
            ReadOnlySpan<ushort> quad = [(ushort)corner, (ushort)(corner + 1), (ushort)(corner + 2), (ushort)corner, (ushort)(corner + 2), (ushort)(corner + 3)];
            quad.CopyTo(order.AsSpan(i * 6));
        }
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        fixed (void* data = _corners)
            _vertices = Rlgl.LoadVertexBuffer(data, _corners.Length * sizeof(ParticleCorner), true);
        fixed (void* data = order)
            _elements = Rlgl.LoadVertexBufferElement(data, order.Length * sizeof(ushort), false);
        Attribute(0, 3, Float, false, 0);
        Attribute(1, 4, UnsignedByte, true, 12);
        Attribute(2, 2, Float, false, 16);
        Rlgl.DisableVertexArray();
    }

    private static void Attribute(uint index, int size, int type, bool normalised, int offset)
    {
        Rlgl.SetVertexAttribute(index, size, type, normalised, sizeof(ParticleCorner), offset);
        Rlgl.EnableVertexAttribute(index);
    }
}
