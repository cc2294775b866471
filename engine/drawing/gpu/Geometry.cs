using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>A vertex that has met the light already: its colour in the shade, and what the sun adds to it.</summary>
/// <param name="Shade">Its alpha tells how far the wind moves the vertex.</param>
/// <param name="Sun">Its alpha tells how much slack the shadow needs on this slant.</param>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal readonly record struct LitVertex(Vector3 Position, Color Shade, Color Sun);

/// <summary>A vertex of something that moves and meets the light anew in each picture.</summary>
/// <param name="Colour">Its alpha is the share of the sky that the vertex sees.</param>
/// <param name="Facing">The normal as signed bytes.</param>
/// <param name="Traits">Place in a picture, or how far it sways and whether it glows.</param>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal readonly record struct RawVertex(Vector3 Position, Color Colour, int Facing, Vector2 Traits);

/// <summary>Triangles on the GPU.</summary>
internal sealed unsafe class Geometry : IDisposable
{
    public const int MostVertices = ushort.MaxValue;

    private const int Float = 0x1406;
    private const int SignedByte = 0x1400;
    private const int UnsignedByte = 0x1401;

    private readonly uint _array;
    private readonly uint _buffer;
    private readonly uint _elements;
    private readonly int _count;
    private readonly int _seen;

    private Geometry(void* data, int bytes, int stride, ReadOnlySpan<ushort> indices, int seen)
    {
        _count = indices.Length;
        _seen = seen;
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        _buffer = Rlgl.LoadVertexBuffer(data, bytes, false);
        fixed (void* order = indices)
            _elements = Rlgl.LoadVertexBufferElement(order, _count * sizeof(ushort), false);
        Attribute(0, 3, Float, false, stride, 0);
        Attribute(1, 4, UnsignedByte, true, stride, 12);
    }

    /// <param name="seen">How many indices, from the first, the park's camera can ever see.</param>
    public static Geometry Of(ReadOnlySpan<LitVertex> vertices, ReadOnlySpan<ushort> indices, int seen)
    {
        fixed (void* data = vertices)
        {
            var geometry = new Geometry(data, vertices.Length * sizeof(LitVertex), sizeof(LitVertex), indices, seen);
            Attribute(2, 4, UnsignedByte, true, sizeof(LitVertex), 16);
            Rlgl.DisableVertexArray();
            return geometry;
        }
    }

    public static Geometry Of(ReadOnlySpan<RawVertex> vertices, ReadOnlySpan<ushort> indices)
    {
        fixed (void* data = vertices)
        {
            var geometry = new Geometry(data, vertices.Length * sizeof(RawVertex), sizeof(RawVertex), indices, indices.Length);
            Attribute(2, 4, SignedByte, true, sizeof(RawVertex), 16);
            Attribute(3, 2, Float, false, sizeof(RawVertex), 20);
            Rlgl.DisableVertexArray();
            return geometry;
        }
    }

    /// <summary>Vertices of a skinned figure.</summary>
    public static Geometry Of(ReadOnlySpan<FigureVertex> vertices, ReadOnlySpan<ushort> indices)
    {
        fixed (void* data = vertices)
        {
            var geometry = new Geometry(data, vertices.Length * sizeof(FigureVertex), sizeof(FigureVertex), indices, indices.Length);
            Attribute(2, 4, SignedByte, true, sizeof(FigureVertex), 16);
            Attribute(3, 4, UnsignedByte, false, sizeof(FigureVertex), 20);
            Rlgl.DisableVertexArray();
            return geometry;
        }
    }

    /// <param name="everything">Also what the park's camera never sees; the sun does.</param>
    public void Draw(bool everything = false)
    {
        Rlgl.EnableVertexArray(_array);
        Rlgl.DrawVertexArrayElements(0, everything ? _count : _seen, null);
        Rlgl.DisableVertexArray();
    }

    /// <summary>Takes triangles out of the picture without building anything anew.</summary>
    public void Hide(int first, int count)
    {
        var nothing = new ushort[count];
        fixed (ushort* data = nothing)
            Rlgl.UpdateVertexBufferElements(_elements, data, count * sizeof(ushort), first * sizeof(ushort));
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_buffer);
        Rlgl.UnloadVertexBuffer(_elements);
    }

    private static void Attribute(uint index, int size, int type, bool normalised, int stride, int offset)
    {
        Rlgl.SetVertexAttribute(index, size, type, normalised, stride, offset);
        Rlgl.EnableVertexAttribute(index);
    }
}
