/*
 * Collects quads through Add and sends them to the graphics card in one Draw, which then empties
 * the list for the next picture. The first Draw with something to show makes the buffers there,
 * and they last until Dispose. Vertices are sent anew each time, but the indices only once, as the
 * order of corners stays the same.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <param name="Color">Multiplied by its cover already; its alpha tells how much of what lies behind it hides.</param>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal readonly record struct ParticleVertex(Vector3 Position, Color Color, Vector2 Spot);

/// <summary>Quads that are new in each picture.</summary>
internal sealed unsafe class ParticleBuffer : IDisposable
{
    /// <summary>
    /// 4096 quads have 16384 vertices, so each index fits into a ushort.
    /// </summary>
    private const int MostQuads = 4096;
    private const int Float = 0x1406;
    private const int UnsignedByte = 0x1401;

    private readonly ParticleVertex[] _vertices = new ParticleVertex[MostQuads * 4];
    private uint _array;
    private uint _buffer;
    private uint _elements;
    private int _count;

    public void Add(ParticleVertex a, ParticleVertex b, ParticleVertex c, ParticleVertex d)
    {
        // When it is full, further quads are dropped until Draw sets the count back.
        if (_count == MostQuads)
            return;
        var at = _count++ * 4;
        (_vertices[at], _vertices[at + 1], _vertices[at + 2], _vertices[at + 3]) = (a, b, c, d);
    }

    public void Draw()
    {
        if (_count == 0)
            return;
        if (_array == 0)
            Make();
        fixed (void* data = _vertices)
            Rlgl.UpdateVertexBuffer(_buffer, data, _count * 4 * sizeof(ParticleVertex), 0);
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
        Rlgl.UnloadVertexBuffer(_buffer);
        Rlgl.UnloadVertexBuffer(_elements);
        _array = 0;
    }

    private void Make()
    {
        var order = new ushort[MostQuads * 6];
        for (var i = 0; i < MostQuads; i++)
        {
            var vertex = i * 4;
            // Two triangles that share the diagonal from a to c, so Add must get the corners in
            // order around the quad. Quad 1 becomes 4, 5, 6 and 4, 6, 7.
            ReadOnlySpan<ushort> quad = [(ushort)vertex, (ushort)(vertex + 1), (ushort)(vertex + 2), (ushort)vertex, (ushort)(vertex + 2), (ushort)(vertex + 3)];
            quad.CopyTo(order.AsSpan(i * 6));
        }
        _array = Rlgl.LoadVertexArray();
        // The vertex array remembers the index buffer and the attributes that are set while it is
        // enabled, so all of that must happen before it is disabled.
        Rlgl.EnableVertexArray(_array);
        fixed (void* data = _vertices)
            _buffer = Rlgl.LoadVertexBuffer(data, _vertices.Length * sizeof(ParticleVertex), true);
        fixed (void* data = order)
            _elements = Rlgl.LoadVertexBufferElement(data, order.Length * sizeof(ushort), false);
        // The offsets follow the packed ParticleVertex: 12 bytes of position, 4 of colour, then
        // the spot. A change to its fields must be repeated here.
        Attribute(0, 3, Float, false, 0);
        Attribute(1, 4, UnsignedByte, true, 12);
        Attribute(2, 2, Float, false, 16);
        Rlgl.DisableVertexArray();
    }

    private static void Attribute(uint index, int size, int type, bool normalised, int offset)
    {
        Rlgl.SetVertexAttribute(index, size, type, normalised, sizeof(ParticleVertex), offset);
        Rlgl.EnableVertexAttribute(index);
    }
}
