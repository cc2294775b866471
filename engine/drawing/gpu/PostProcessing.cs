/*
 * Gives the world an off-screen target to be drawn into and copies that to the window. A frame
 * calls Begin, then Block, then draws the world, then calls End; Begin's choice of a coarse target
 * also decides which shader End copies with. Block and End should get the same hidden rectangle,
 * because the first keeps the world from being drawn there and the second leaves it out of the
 * copy. Both place their rectangles through Draw, in screen coordinates from -1 to 1.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The world is drawn here first and then copied to the window, while jagged edges are smoothed. That costs a fifth of
/// what multisampling takes in software rendering.
/// </summary>
internal sealed class PostProcessing : IDisposable
{
    private readonly ShaderProgram _finish = new(Vertex, Pixel);
    private readonly ShaderProgram _enlarge = new(Vertex, CoarsePixel);
    private readonly ShaderProgram _block = new(Vertex, LandShaders.DepthPixel);
    private RenderTexture2D _target;
    private bool _isCoarse;

    /// <summary>
    /// Squeezes a quad that spans -1 to 1 into box and derives the matching place in the picture,
    /// so a partial copy isn't shifted or scaled. With a box from -0.5 to 0.5, the right corner
    /// lands at 0.5 and reads the picture at 0.75. The depth of -0.9999 lies just behind the near
    /// plane, in front of nearly everything.
    /// </summary>
    private const string Vertex = """
        #version 330
        layout(location = 0) in vec3 vertexPosition;
        out vec2 spot;
        uniform vec4 box;
        void main() {
            vec2 p = mix(box.xy, box.zw, vertexPosition.xy * 0.5 + 0.5);
            spot = p * 0.5 + 0.5;
            gl_Position = vec4(p, -0.9999, 1.0);
        }
        """;

    // Finds the direction of an edge from the brightness around a point and blurs along it; darkens the corners a little.
    private const string Pixel = """
        #version 330
        in vec2 spot;
        uniform sampler2D picture;
        uniform vec2 pixel;
        out vec4 colour;
        const vec3 eye = vec3(0.30, 0.59, 0.11);
        void main() {
            ivec2 at = ivec2(spot / pixel);
            vec3 here = texelFetch(picture, at, 0).rgb;
            float m = dot(here, eye);
            float a = dot(texelFetch(picture, at + ivec2(-1, -1), 0).rgb, eye);
            float b = dot(texelFetch(picture, at + ivec2(1, -1), 0).rgb, eye);
            float c = dot(texelFetch(picture, at + ivec2(-1, 1), 0).rgb, eye);
            float d = dot(texelFetch(picture, at + ivec2(1, 1), 0).rgb, eye);
            float low = min(m, min(min(a, b), min(c, d))), high = max(m, max(max(a, b), max(c, d)));
            if (high - low > max(0.03, high * 0.09)) {
                vec2 along = vec2(c + d - a - b, a + c - b - d);
                float steep = 1.0 / (min(abs(along.x), abs(along.y)) + max((a + b + c + d) * 0.03, 0.008));
                along = clamp(along * steep, -6.0, 6.0) * pixel;
                // Two places that are each mixed from four points do for all but the longest steps.
                here = 0.5 * (texture(picture, spot - along * 0.3).rgb + texture(picture, spot + along * 0.3).rgb);
            }
            vec2 side = spot - 0.5;
            colour = vec4(here * (1.03 - 0.15 * dot(side, side)), 1.0);
        }
        """;

    private const string CoarsePixel = """
        #version 330
        in vec2 spot;
        uniform sampler2D picture;
        out vec4 colour;
        void main() { colour = vec4(texture(picture, spot).rgb, 1.0); }
        """;

    public RenderTexture2D Target => _target;

    /// <summary>A coarse target has fewer points and is enlarged to the window, which is quicker without a GPU.</summary>
    public void Begin(int width, int height, bool isCoarse)
    {
        _isCoarse = isCoarse;
        // Multiplying before dividing keeps the integer result: 1920 by 1080 becomes 1280 by 720.
        // A side of 1 would become 0, hence the lower limit.
        if (isCoarse)
            (width, height) = (Math.Max(1, width * 2 / 3), Math.Max(1, height * 2 / 3));
        // Compared after the reduction, so a change of coarseness rebuilds the target just as a
        // new window size does; otherwise it is kept from frame to frame.
        if (_target.Texture.Width != width || _target.Texture.Height != height)
        {
            if (_target.Id != 0)
                Raylib.UnloadRenderTexture(_target);
            _target = Raylib.LoadRenderTexture(width, height);
            Raylib.SetTextureFilter(_target.Texture, TextureFilter.Bilinear);
            // The edge blur reads a little beside each point, and at the rim it would otherwise
            // fetch colour from the opposite side.
            Raylib.SetTextureWrap(_target.Texture, TextureWrap.Clamp);
        }
        Raylib.BeginTextureMode(_target);
    }

    /// <summary>Puts a wall right before the camera, so that no point behind it is worked out.</summary>
    public void Block(Blind hidden)
    {
        if (hidden.IsEmpty)
            return;
        // OpenGL writes depth only while the depth test is on. With the colour mask off, the wall
        // leaves nothing but depth, and whatever is drawn behind it later fails the test.
        Rlgl.EnableDepthTest();
        Rlgl.ColorMask(false, false, false, false);
        _block.Use();
        Draw(_block, hidden.Low.X, hidden.Low.Y, hidden.High.X, hidden.High.Y);
        _block.Done();
        Rlgl.ColorMask(true, true, true, true);
    }

    public void End(Blind hidden)
    {
        // Must come before the copy, which reads the target's texture and draws to the window.
        Raylib.EndTextureMode();
        Rlgl.DisableColorBlend();
        var copy = _isCoarse ? _enlarge : _finish;
        copy.Use();
        // The size of one point, by which the smoothing shader finds whole points; the enlarging
        // one has no such uniform.
        if (!_isCoarse)
            copy.Set("pixel", new Vector2(1f / _target.Texture.Width, 1f / _target.Texture.Height));
        copy.Texture("picture", _target.Texture.Id, 0);
        if (hidden.IsEmpty)
        {
            Draw(copy, -1, -1, 1, 1);
        }
        else
        {
            // Four strips surround the hidden rectangle without overlapping: full width below and
            // above it, then left and right at its own height. The rectangle itself is not
            // written.
            Draw(copy, -1, -1, 1, hidden.Low.Y);
            Draw(copy, -1, hidden.High.Y, 1, 1);
            Draw(copy, -1, hidden.Low.Y, hidden.Low.X, hidden.High.Y);
            Draw(copy, hidden.High.X, hidden.Low.Y, 1, hidden.High.Y);
        }
        copy.Done();
        Rlgl.EnableColorBlend();
    }

    public void Dispose()
    {
        if (_target.Id != 0)
            Raylib.UnloadRenderTexture(_target);
        // Clearing the id keeps a second call from unloading the target twice.
        _target = default;
        _finish.Dispose();
        _enlarge.Dispose();
        _block.Dispose();
    }

    private static void Draw(ShaderProgram shader, float left, float bottom, float right, float top)
    {
        shader.Set("box", new Vector4(left, bottom, right, top));
        Rlgl.LoadDrawQuad();
    }
}
