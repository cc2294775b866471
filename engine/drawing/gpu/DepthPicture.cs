using Raylib_cs;

namespace Engine;

/// <summary>Heights of the land as a depth picture.</summary>
/// <param name="isCompared">The GPU compares and smooths by itself, as the sun's shadows need it; otherwise shaders read plain depths.</param>
internal sealed class DepthPicture(int width, int height, bool isCompared) : IDisposable
{
    private const int CompareMode = 0x884C;
    private const int CompareToReference = 0x884E;
    private const int MinFilter = 0x2801;
    private const int MagFilter = 0x2800;
    private const int WrapX = 0x2802;
    private const int WrapY = 0x2803;
    private const int Linear = 0x2601;
    private const int Repeat = 0x2901;

    private uint _frame;
    private uint _texture;

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>Made on first use, flat and in the sun.</summary>
    public uint Texture
    {
        get
        {
            if (_texture == 0)
                Make();
            return _texture;
        }
    }

    public uint Frame => Texture == 0 ? 0 : _frame;

    public void Dispose()
    {
        if (_texture == 0)
            return;
        Rlgl.UnloadFramebuffer(_frame);
        Rlgl.UnloadTexture(_texture);
        _texture = 0;
    }

    private void Make()
    {
        var active = Rlgl.GetActiveFramebuffer();
        _frame = Rlgl.LoadFramebuffer();
        _texture = Rlgl.LoadTextureDepth(1, 1, false);
        Rlgl.EnableTexture(_texture);
        // A thousandth of a cell is fine enough for heights.
        Gl.MakeShortDepths(Width, Height);
        if (isCompared)
        {
            Gl.SetTextureParameter(CompareMode, CompareToReference);
            Gl.SetTextureParameter(MinFilter, Linear);
            Gl.SetTextureParameter(MagFilter, Linear);
            Gl.SetTextureParameter(WrapX, Repeat);
            Gl.SetTextureParameter(WrapY, Repeat);
        }
        Rlgl.DisableTexture();
        Rlgl.FramebufferAttach(_frame, _texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.EnableFramebuffer(_frame);
        Gl.DropColours();
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableFramebuffer(active);
    }
}
