/*
 * Holds the GLSL sources of the three programs with which FigurePainter draws: near, far and
 * shadow. The vertex shaders share the skinning block, which yields points in the world because
 * the bone rows already contain the object's place. The near program computes light for each
 * pixel, the far one for each vertex. Uniform names must match the strings that the painter sets.
 */
namespace Engine;

internal static class FigureShaders
{
    /// <summary>
    /// Must stand first in a vertex shader, as it brings the version line. Rows are mixed before
    /// use: a share byte of 51 is 0.2, so the second bone counts for a fifth. The transpose is
    /// needed because mat3 takes columns and gets rows.
    /// </summary>
    private const string Skinning = """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 shade;
        layout(location = 2) in vec4 normal;
        layout(location = 3) in vec4 bone;
        uniform vec4 bones[96];
        uniform mat4 camera;
        vec3 skinned(out mat3 turn) {
            int a = int(bone.x) * 3, b = int(bone.y) * 3;
            float share = bone.z / 255.0;
            vec4 x = mix(bones[a], bones[b], share), y = mix(bones[a + 1], bones[b + 1], share), z = mix(bones[a + 2], bones[b + 2], share);
            turn = transpose(mat3(x.xyz, y.xyz, z.xyz));
            vec4 p = vec4(position, 1.0);
            return vec3(dot(x, p), dot(y, p), dot(z, p));
        }
        """;

    /// <summary>
    /// The rim is 0 where a surface faces the eye and grows with the cube towards the outline, up
    /// to 0.11 where the normal points up and 0.02 where it is level or points down.
    /// </summary>
    private const string Lighting = $$"""
        {{Light.Code}}
        vec3 around(vec3 n) { return lightAround(n, 1.0) * 1.25; }
        vec3 sunny(vec3 n) { return lightOfSun(n, 0.95, 0.32); }
        vec3 rim(vec3 n, vec3 sight) {
            float r = 1.0 - max(dot(n, normalize(sight)), 0.0);
            return vec3(1.0, 0.92, 0.75) * r * r * r * (0.02 + 0.09 * max(n.y, 0.0));
        }
        """;

    /// <summary>
    /// The channel byte arrives divided by 255. Adding 0.5 before the cut to int keeps a 3 that
    /// comes back as 2.9999 from becoming 2.
    /// </summary>
    public const string NearVertex = $$"""
        {{Skinning}}
        {{Light.Code}}
        {{LandShaders.SunSpot}}
        uniform vec4 colours[6];
        uniform vec3 eye;
        out vec3 facing;
        out vec3 colour;
        out vec3 sight;
        out vec3 sunSpot;
        void main() {
            mat3 turn;
            vec3 p = skinned(turn);
            facing = turn * normal.xyz;
            colour = colours[int(shade.a * 255.0 + 0.5)].rgb * shade.rgb;
            sight = eye - p;
            sunSpot = sunSpotOf(p, 0.2);
            gl_Position = camera * vec4(p, 1.0);
        }
        """;

    /// <summary>
    /// Interpolation shortens normals, so they are normalized again. The shadow lookup dims only
    /// the sun's part, and the cover is mixed in last, over the rim too.
    /// </summary>
    public const string NearPixel = $$"""
        #version 330
        {{Lighting}}
        in vec3 facing;
        in vec3 colour;
        in vec3 sight;
        in vec3 sunSpot;
        uniform sampler2DShadow sunMap;
        uniform vec4 cover;
        out vec4 result;
        void main() {
            vec3 n = normalize(facing);
            vec3 own = toScreen(colour * (around(n) + sunny(n) * texture(sunMap, sunSpot))) + rim(n, sight);
            result = vec4(mix(own, cover.rgb, cover.a), 1.0);
        }
        """;

    /// <summary>Small figures are lit at their vertices, which saves work for every triangle.</summary>
    public const string FarVertex = $$"""
        {{Skinning}}
        {{Lighting}}
        {{LandShaders.SunSpot}}
        uniform vec4 colours[6];
        uniform vec3 eye;
        out vec3 inShade;
        out vec3 bySun;
        out vec3 sunSpot;
        void main() {
            mat3 turn;
            vec3 p = skinned(turn);
            vec3 n = normalize(turn * normal.xyz);
            vec3 own = colours[int(shade.a * 255.0 + 0.5)].rgb * shade.rgb;
            inShade = toScreen(own * around(n));
            bySun = toScreen(own * (around(n) + sunny(n))) - inShade;
            inShade += rim(n, eye - p);
            sunSpot = sunSpotOf(p, 0.2);
            gl_Position = camera * vec4(p, 1.0);
        }
        """;

    /// <summary>
    /// The vertices send the sun's part as a difference of screen colours, so a lookup of 1 gives
    /// the fully lit colour and 0 the shaded one.
    /// </summary>
    public const string FarPixel = """
        #version 330
        in vec3 inShade;
        in vec3 bySun;
        in vec3 sunSpot;
        uniform sampler2DShadow sunMap;
        uniform vec4 cover;
        out vec4 result;
        void main() { result = vec4(mix(inShade + bySun * texture(sunMap, sunSpot), cover.rgb, cover.a), 1.0); }
        """;

    /// <summary>
    /// Flattens the figure: each point slides along the slope in proportion to its height and is
    /// then set just above height 0. Points below 0 don't slide.
    /// </summary>
    public const string ShadowVertex = $$"""
        {{Skinning}}
        {{Light.Code}}
        {{LandShaders.SunSpot}}
        out vec3 sunSpot;
        void main() {
            mat3 turn;
            vec3 p = skinned(turn);
            p.xz += shadowSlope * max(p.y, 0.0);
            p.y = 0.015;
            sunSpot = sunSpotOf(p, 0.2);
            gl_Position = camera * vec4(p, 1.0);
        }
        """;
}
