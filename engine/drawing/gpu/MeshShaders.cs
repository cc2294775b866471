/*
 * Holds the GLSL text for drawing meshes: LitVertex goes with LitPixel, FlatVertex with FlatPixel,
 * and ShadowVertex lays a mesh on the ground. The lit pair splits its work: the vertex stage works
 * out the light in two shares, and the pixel stage asks the shadow map how much of the sun's share
 * to add. The out names of a vertex text must match the in names of its pixel text, and the
 * attribute locations must match the vertex data.
 */
namespace Engine;

/// <summary>
/// The traits attribute has two uses. With pictured above 0.5 it only places the picture, through
/// pictureAt; otherwise x softens the light and makes the vertex sway, and a y above 0.5 keeps its
/// colour unlit. Sway grows with the square of x: 2 gives 4 * 0.0025 = 0.01, and a wave between -1
/// and 1 moves the vertex that far either way.
/// </summary>
internal static class MeshShaders
{
    /// <summary>Meets the light at each vertex of each picture, by the same rules as what was merged beforehand.</summary>
    public const string LitVertex = $$"""
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 colour;
        layout(location = 2) in vec4 normal;
        layout(location = 3) in vec2 traits;
        uniform mat4 camera;
        uniform mat4 place;
        uniform vec4 tint;
        uniform vec3 shift;
        uniform float time;
        uniform float pictured;
        uniform vec4 pictureAt;
        out vec3 inShade;
        out vec3 bySun;
        out vec3 sunSpot;
        out vec2 spot;
        {{Light.Code}}
        {{LandShaders.SunSpot}}
        void main() {
            vec4 p = place * vec4(position, 1.0);
            vec3 n = normalize(mat3(place) * normal.xyz);
            vec2 traitsHere = pictured > 0.5 ? vec2(0.0) : traits;
            spot = traits * pictureAt.zw + pictureAt.xy;
            vec3 own = colour.rgb * tint.rgb;
            float softness = traitsHere.x > 0.0 ? 0.35 : -0.1;
            vec3 around = lightAround(n, colour.a);
            inShade = traitsHere.y > 0.5 ? own : toScreen(own * own * around);
            bySun = traitsHere.y > 0.5 ? vec3(0.0) : toScreen(own * own * (around + lightOfSun(n, colour.a, softness))) - inShade;
            sunSpot = sunSpotOf(p.xyz + n * 0.12, 0.04);
            float sway = traitsHere.x * traitsHere.x * 0.0025;
            p.x += sway * (abs(fract(time * 0.16 + p.x * 0.1 + p.z * 0.05) - 0.5) * 4.0 - 1.0);
            gl_Position = camera * p;
            gl_Position.xyz += shift * gl_Position.w;
        }
        """;

    /// <summary>
    /// Since bySun is the sunlit colour less the shaded one, a shadow lookup of 0 leaves inShade
    /// and 1 gives full sun; 0.3 and 0.4 with a lookup of 0.5 make 0.5. Opacity comes from tint
    /// alone.
    /// </summary>
    public const string LitPixel = """
        #version 330
        in vec3 inShade;
        in vec3 bySun;
        in vec3 sunSpot;
        in vec2 spot;
        uniform sampler2DShadow sunMap;
        uniform sampler2D picture;
        uniform float pictured;
        uniform vec4 tint;
        uniform vec4 cover;
        out vec4 result;
        void main() {
            vec3 own = inShade + bySun * texture(sunMap, sunSpot);
            if (pictured > 0.5) own *= texture(picture, spot).rgb;
            result = vec4(mix(own, cover.rgb, cover.a), tint.a);
        }
        """;

    /// <summary>The same thing pressed flat onto the ground along the sun's light.</summary>
    public const string ShadowVertex = $$"""
        #version 330
        layout(location = 0) in vec3 position;
        uniform mat4 camera;
        uniform mat4 place;
        out vec3 sunSpot;
        {{Light.Code}}
        {{LandShaders.SunSpot}}
        void main() {
            vec3 p = (place * vec4(position, 1.0)).xyz;
            p.xz += shadowSlope * max(p.y, 0.0);
            p.y = 0.015;
            sunSpot = sunSpotOf(p, 0.2);
            gl_Position = camera * vec4(p, 1.0);
        }
        """;

    /// <summary>Signs on the ground and other things that no light falls on.</summary>
    public const string FlatVertex = """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 colour;
        layout(location = 3) in vec2 traits;
        uniform mat4 camera;
        uniform mat4 place;
        uniform vec4 pictureAt;
        out vec4 own;
        out vec2 spot;
        void main() {
            own = colour;
            spot = traits * pictureAt.zw + pictureAt.xy;
            gl_Position = camera * (place * vec4(position, 1.0));
        }
        """;

    /// <summary>
    /// The picture is sampled without a switch, so one must be bound for plain colours too. Cover
    /// changes the colour but not the opacity.
    /// </summary>
    public const string FlatPixel = """
        #version 330
        in vec4 own;
        in vec2 spot;
        uniform sampler2D picture;
        uniform vec4 tint;
        uniform vec4 cover;
        out vec4 result;
        void main() {
            vec4 colour = own * tint * texture(picture, spot);
            result = vec4(mix(colour.rgb, cover.rgb, cover.a), colour.a);
        }
        """;
}
