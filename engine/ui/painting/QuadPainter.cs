/*
 * Draws quads through a vertex array and two buffers that each painter owns, and a shader that all
 * share. The first constructor compiles the shader; each one fills its index buffer for good, as
 * the two triangles of a quad follow a fixed pattern. Upload sends the vertices, and Draw can then
 * be called several times with the same list. DisposeShared belongs after the last use of any
 * painter.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Sends quads to the GPU: one shader, premultiplied colours, one call for each run of a texture.</summary>
internal sealed unsafe class QuadPainter : IDisposable
{
    private const int Float = 0x1406, UnsignedByte = 0x1401, UnsignedShort = 0x1403;

    /// <summary>
    /// Turns pixels into clip space, where screen is 2 / size: at a width of 800, x = 400 gives 400
    /// * 2 / 800 - 1 = 0. Of edge, y is the steepness of an outline, x the alpha at which it covers
    /// half, z picks the mode, and w is the mipmap level in steps of 1 / 32, so a byte of 48 reads
    /// level 1.5.
    /// </summary>
    private const string VertexCode = """
        #version 330
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 tint;
        layout(location = 3) in vec4 edge;
        uniform vec2 screen;
        out vec2 fragUv;
        out vec4 fragTint;
        flat out vec4 fragEdge;
        flat out float fragPlain;
        void main()
        {
            fragUv = uv;
            fragTint = tint;
            float sharp = edge.y * 64.0;
            fragEdge = vec4(sharp, 0.5 - edge.x * sharp, step(0.75, edge.z), edge.w * 255.0 / 32.0);
            fragPlain = step(0.25, edge.z) * (1.0 - fragEdge.z);
            gl_Position = vec4(position.x * screen.x - 1.0, 1.0 - position.y * screen.y, 0.0, 1.0);
        }
        """;

    /// <summary>
    /// There are three modes by edge.z: below 0.25 the texel is used as already premultiplied, from
    /// there on its colour is multiplied by its alpha, and from 0.75 its alpha only decides how
    /// much of the tint covers the pixel.
    /// </summary>
    private const string FragmentCode = """
        #version 330
        in vec2 fragUv;
        in vec4 fragTint;
        flat in vec4 fragEdge;
        flat in float fragPlain;
        uniform sampler2D atlas;
        out vec4 color;
        void main()
        {
            vec4 t = textureLod(atlas, fragUv, fragEdge.w);
            t.rgb *= mix(1.0, t.a, fragPlain);
            float cover = clamp(t.a * fragEdge.x + fragEdge.y, 0.0, 1.0);
            color = fragTint * mix(t, vec4(cover), fragEdge.z);
        }
        """;

    private static Shader _shader;
    private static int _screenPlace;

    private readonly uint _array;
    private readonly uint _vertices;
    private readonly uint _indices;

    public QuadPainter()
    {
        if (_shader.Id == 0)
        {
            _shader = Raylib.LoadShaderFromMemory(VertexCode, FragmentCode);
            // On failure raylib returns its default shader instead of raising an error.
            if (_shader.Id == Rlgl.GetShaderIdDefault())
                throw new InvalidOperationException("The GPU refuses the shader of the interface.");
            _screenPlace = Raylib.GetShaderLocation(_shader, "screen");
        }
        _array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_array);
        _vertices = Rlgl.LoadVertexBuffer(null, QuadList.Most * 4 * sizeof(UiVertex), true);
        // Offsets and types must match the layout of UiVertex. Those marked true arrive as 0 to 1,
        // so a U of 65535 becomes 1.
        Rlgl.SetVertexAttribute(0, 2, Float, false, sizeof(UiVertex), 0);
        Rlgl.SetVertexAttribute(1, 2, UnsignedShort, true, sizeof(UiVertex), 8);
        Rlgl.SetVertexAttribute(2, 4, UnsignedByte, true, sizeof(UiVertex), 12);
        Rlgl.SetVertexAttribute(3, 4, UnsignedByte, true, sizeof(UiVertex), 16);
        for (uint i = 0; i < 4; i++)
            Rlgl.EnableVertexAttribute(i);
        var indices = new ushort[QuadList.Most * 6];
        for (var quad = 0; quad < QuadList.Most; quad++)
        {
            ReadOnlySpan<int> vertices = [0, 1, 2, 0, 2, 3];
            for (var i = 0; i < 6; i++)
                indices[(quad * 6) + i] = (ushort)((quad * 4) + vertices[i]);
        }
        // The bound vertex array remembers this index buffer, so it is loaded before the array is
        // unbound.
        fixed (ushort* data = indices)
            _indices = Rlgl.LoadVertexBufferElement(data, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
    }

    public void Upload(QuadList quads)
    {
        fixed (UiVertex* data = quads.Vertices)
            Rlgl.UpdateVertexBuffer(_vertices, data, quads.Vertices.Length * sizeof(UiVertex), 0);
    }

    /// <summary>Paints what was uploaded; size is that of the picture or screen in pixels.</summary>
    public void Draw(QuadList quads, Vector2 size, uint? texture = null)
    {
        if (quads.Count == 0)
            return;
        // Sends out what raylib has gathered so far, so that it lands below the quads and is not
        // drawn with their state.
        Rlgl.DrawRenderBatchActive();
        // Changing the blend mode also resets the active shader, so it comes first.
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableShader(_shader.Id);
        var scale = new Vector2(2) / size;
        Rlgl.SetUniform(_screenPlace, &scale, (int)ShaderUniformDataType.Vec2, 1);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(_array);
        for (var run = 0; run < quads.Runs.Count; run++)
        {
            var (source, first) = quads.Runs[run];
            Rlgl.EnableTexture(texture ?? source.OnGpu);
            // Runs count in quads of six indices: one from quad 5 up to 9 starts at index 30 and
            // draws 24.
            Rlgl.DrawVertexArrayElements(first * 6, (quads.EndOf(run) - first) * 6, null);
        }
        Rlgl.DisableVertexArray();
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_vertices);
        Rlgl.UnloadVertexBuffer(_indices);
    }

    /// <summary>Lets go of the shader that all painters share; the window is about to close.</summary>
    public static void DisposeShared()
    {
        if (_shader.Id != 0)
            Raylib.UnloadShader(_shader);
        // An id of zero makes the next constructor compile the shader again.
        _shader = default;
    }
}
