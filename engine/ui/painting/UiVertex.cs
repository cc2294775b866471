using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A vertex as the GPU reads it: pixels from the upper left, place in the texture, premultiplied colour.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal struct UiVertex
{
    public float X, Y;
    public ushort U, V;
    public uint Tint;

    /// <summary>Threshold and sharpness cut a shape out of a distance field; kind is one of <see cref="UiVertexKind"/>; level is the mip level times 32.</summary>
    public byte Threshold, Sharpness, Kind, Level;
}

internal static class UiVertexKind
{
    public const byte Picture = 0;
    public const byte PlainAlpha = 128;
    public const byte Field = 255;
}
