using Raylib_cs;

namespace Engine;

/// <summary>
/// Darkens the ground by flattened shapes. The picture's alpha marks what is dark already, so that overlapping triangles
/// don't add up; a shader writes the same share of light into all four parts.
/// </summary>
internal static class FlatShadows
{
    /// <summary>Nothing gets darker where no sun falls anyway.</summary>
    public const string Pixel = """
        #version 330
        in vec3 sunSpot;
        uniform sampler2DShadow sunMap;
        out vec4 result;
        void main() { result = vec4(1.0 - 0.42 * texture(sunMap, sunSpot)); }
        """;

    public static void Begin()
    {
        const int zero = 0, one = 1, ownColour = 0x0306, notYetDark = 0x0305, add = 0x8006;
        Rlgl.SetBlendFactorsSeparate(ownColour, notYetDark, one, zero, add, add);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
        Rlgl.DisableDepthMask();
    }

    public static void End()
    {
        Rlgl.EnableDepthMask();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }
}
