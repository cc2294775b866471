using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// The world is drawn here first and then copied to the window, while jagged edges are smoothed. That costs a fifth of
/// what multisampling takes in software rendering.
/// </summary>
internal sealed class PostProcessing : IDisposable
{
    private readonly Shading _finish = new(Vertex, Pixel);
    private readonly Shading _enlarge = new(Vertex, CoarsePixel);
    private RenderTexture2D _target;
    private bool _isCoarse;

    private const string Vertex = """
        #version 330
        layout(location = 0) in vec3 vertexPosition;
        out vec2 spot;
        void main() { spot = vertexPosition.xy * 0.5 + 0.5; gl_Position = vec4(vertexPosition.xy, 0.0, 1.0); }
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
        if (isCoarse)
            (width, height) = (Math.Max(1, width * 2 / 3), Math.Max(1, height * 2 / 3));
        if (_target.Texture.Width != width || _target.Texture.Height != height)
        {
            if (_target.Id != 0)
                Raylib.UnloadRenderTexture(_target);
            _target = Raylib.LoadRenderTexture(width, height);
            Raylib.SetTextureFilter(_target.Texture, TextureFilter.Bilinear);
            Raylib.SetTextureWrap(_target.Texture, TextureWrap.Clamp);
        }
        Raylib.BeginTextureMode(_target);
    }

    public void End()
    {
        Raylib.EndTextureMode();
        Rlgl.DisableColorBlend();
        var copy = _isCoarse ? _enlarge : _finish;
        copy.Use();
        if (!_isCoarse)
            copy.Set("pixel", new Vector2(1f / _target.Texture.Width, 1f / _target.Texture.Height));
        copy.Texture("picture", _target.Texture.Id, 0);
        Rlgl.LoadDrawQuad();
        copy.Done();
        Rlgl.EnableColorBlend();
    }

    public void Dispose()
    {
        if (_target.Id != 0)
            Raylib.UnloadRenderTexture(_target);
        _target = default;
        _finish.Dispose();
        _enlarge.Dispose();
    }
}
