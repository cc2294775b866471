using System.Numerics;

namespace Engine;

/// <summary>One warm sun and a cool sky for all that is drawn. What stands still meets this light once; the shaders repeat it for the rest.</summary>
public static class Light
{
    /// <summary>For shaders: the tone curve, and the light of a vertex that sees a share of the sky.</summary>
    public const string Code = """
        const vec3 towardsSun = vec3(-0.52837, 0.80960, -0.25566);
        const vec2 shadowSlope = vec2(0.65264, 0.31579);
        const vec3 sunLight = vec3(1.22, 1.02, 0.74);
        const vec3 skyLight = vec3(0.31, 0.36, 0.50);
        const vec3 groundLight = vec3(0.26, 0.23, 0.17);
        vec3 toScreen(vec3 x) {
            vec3 soft = 0.55 + 0.45 * (1.0 - exp(-(x - 0.55) / 0.45));
            return sqrt(mix(soft, x, lessThan(x, vec3(0.55))));
        }
        vec3 lightAround(vec3 normal, float sky) { return mix(groundLight, skyLight, normal.y * 0.5 + 0.5) * (0.16 + 0.84 * sky * sky); }
        vec3 lightOfSun(vec3 normal, float sky, float softness) {
            return sunLight * (max(0.0, (dot(normal, towardsSun) + softness) / (1.0 + softness)) * (0.55 + 0.45 * sky));
        }
        """;

    public static readonly Vector3 TowardsSun = Vector3.Normalize(new Vector3(-0.62f, 0.95f, -0.30f));
    public static readonly Vector3 Sun = new(1.22f, 1.02f, 0.74f);
    public static readonly Vector3 Sky = new(0.31f, 0.36f, 0.50f);
    public static readonly Vector3 Ground = new(0.26f, 0.23f, 0.17f);

    /// <summary>How far the shadow of a point falls aside for each unit of its height.</summary>
    public static readonly Vector2 ShadowSlope = -new Vector2(TowardsSun.X, TowardsSun.Z) / TowardsSun.Y;

    /// <summary>From the strength of light to what a screen shows, with a soft shoulder for bright spots.</summary>
    public static Vector3 ToScreen(Vector3 light)
    {
        static float Curve(float x)
        {
            x = x < 0.55f ? x : 0.55f + (0.45f * (1 - MathF.Exp(-(x - 0.55f) / 0.45f)));
            return MathF.Sqrt(MathF.Max(0, x));
        }
        return new Vector3(Curve(light.X), Curve(light.Y), Curve(light.Z));
    }

    /// <param name="sky">The share of the sky that the point sees.</param>
    /// <param name="sway">How far the wind moves it. Leaves let light through, so the sun wraps around them.</param>
    /// <param name="surface">Where the real surface looks, if the normal is bent for the light.</param>
    internal static LitVertex Shine(Vector3 position, Vector3 normal, Vector3 colour, float sky, float sway, float glow, Vector3? surface = null)
    {
        if (glow > 0.5f)
            return new LitVertex(position, Pack(colour, 0), Color.Clear);
        var linear = colour * colour;
        // Surfaces that the sun only grazes stay dark: their shadows would be ragged.
        var softness = sway > 0 ? 0.35f : -0.1f;
        var facing = MathF.Max(0, (Vector3.Dot(normal, TowardsSun) + softness) / (1 + softness));
        var around = Vector3.Lerp(Ground, Sky, (normal.Y * 0.5f) + 0.5f) * (0.16f + (0.84f * sky * sky));
        var shade = ToScreen(linear * around);
        var lit = ToScreen(linear * (around + (Sun * (facing * (0.55f + (0.45f * sky))))));
        // Blades face up for the light, but stand upright: they would throw teeth onto each other.
        var isBlade = sway > 0 && normal.Y > 0.999f;
        var straight = MathF.Max(0.12f, isBlade ? 0 : MathF.Abs(Vector3.Dot(surface ?? normal, TowardsSun)));
        var slant = MathF.Sqrt(1 - MathF.Min(1, straight * straight)) / straight;
        return new LitVertex(position, Pack(shade, sway / 8), Pack(lit - shade, MathF.Min(1, 0.12f + (slant / 8))));
    }

    internal static Color Pack(Vector3 colour, float alpha) => Color.Of(colour.X, colour.Y, colour.Z, alpha);
}
