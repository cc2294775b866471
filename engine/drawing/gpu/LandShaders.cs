/*
 * Holds the GLSL sources that bake the land, show it, and draw the scenery, waterfalls and clouds
 * on it. The depth shaders first record heights; BakeVertex then serves CoarsePixel and after it
 * BakePixel, which reads the coarse result and adds paths, water and light. GroundVertex shows the
 * baked pages through GroundPixel or WaterPixel, while scenery looks up the sun's shadow as it is
 * drawn. Stages fit together by the names and types of their in and out variables, so a change to
 * one needs the same change in each partner. Light.Code, SunSpot, Soft and Grain are pasted in as
 * text, after the uniforms they need.
 */
namespace Engine;

/// <summary>
/// The plan of the land is (x, -z) throughout, and heights share one scale that three places must
/// keep alike. DepthVertex writes -y / 32, which the GPU stores as 0.5 - y / 64; SunSpot compares
/// against that same value, and skyShare turns it back into a height. A height of 8 becomes -0.25,
/// is stored as 0.375, and returns as (0.5 - 0.375) * 64 = 8. Heights beyond 32 up or down fall out
/// of the picture. Slack raises the point that asks, so that a surface doesn't shade itself.
/// </summary>
internal static class LandShaders
{
    /// <summary>From a place in the world to its shadow's place in the sun's picture, which repeats itself over the land and knows 32 cells up and down.</summary>
    public const string SunSpot = """
        uniform vec2 sunPlace;
        vec3 sunSpotOf(vec3 p, float slack) {
            return vec3((vec2(p.x, -p.z) + p.y * vec2(shadowSlope.x, -shadowSlope.y)) * sunPlace, 0.5 - (p.y + slack) / 64.0);
        }
        """;

    /// <summary>Heights of a piece of the land as a depth picture, seen along a slope; without one, from above. What shines by itself casts no shadow.</summary>
    public const string DepthVertex = """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 2) in vec4 sun;
        uniform vec4 place;
        uniform vec2 slope;
        void main() {
            vec2 p = (vec2(position.x, -position.z) + position.y * slope - place.xy) * place.zw;
            gl_Position = vec4(p * 2.0 - 1.0, sun.a > 0.0 ? -position.y / 32.0 : 2.0, 1.0);
        }
        """;

    /// <summary>
    /// Empty because only the depth counts, and the GPU writes that by itself. Vertices whose sun
    /// alpha is 0 got a depth of 2 from DepthVertex, past the limit of 1, so a triangle made of
    /// them is clipped away and casts nothing.
    /// </summary>
    public const string DepthPixel = """
        #version 330
        void main() { }
        """;

    /// <summary>Still things: the light is already in the vertices, only the shadow is looked up.</summary>
    public const string SceneryVertex = $$"""
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 shade;
        layout(location = 2) in vec4 sun;
        uniform mat4 camera;
        uniform vec3 haze;
        uniform float hazeFrom;
        uniform float time;
        out vec3 inShade;
        out vec3 bySun;
        out vec3 sunSpot;
        {{Light.Code}}
        {{SunSpot}}
        void main() {
            vec3 p = position;
            float sway = shade.a * shade.a * 0.16;
            p.x += sway * (abs(fract(time * 0.16 + p.x * 0.1 + p.z * 0.05) - 0.5) * 4.0 - 1.0);
            gl_Position = camera * vec4(p, 1.0);
            float veil = clamp((gl_Position.w - hazeFrom) * 0.0085, 0.0, 0.55);
            inShade = mix(shade.rgb, haze, veil);
            bySun = sun.rgb * (1.0 - veil);
            sunSpot = sunSpotOf(position, sun.a * 0.45);
        }
        """;

    /// <summary>
    /// The compared lookup gives the share of sun, from 0 to 1. Haze needs no step here:
    /// SceneryVertex has mixed it into the shade and weakened the sun's part by the same veil,
    /// which adds up to the lit colour faded as a whole. The shadow is looked up at the vertex's
    /// resting place, not where the wind has moved it, so it doesn't flicker as leaves sway.
    /// NearSceneryPixel takes the same inputs and can stand in for this one.
    /// </summary>
    public const string SceneryPixel = """
        #version 330
        in vec3 inShade;
        in vec3 bySun;
        in vec3 sunSpot;
        uniform sampler2DShadow sunMap;
        out vec4 colour;
        void main() { colour = vec4(inShade + bySun * texture(sunMap, sunSpot), 1.0); }
        """;

    /// <summary>The same from near, where the points of the sun's picture are larger than those of the screen.</summary>
    public const string NearSceneryPixel = """
        #version 330
        in vec3 inShade;
        in vec3 bySun;
        in vec3 sunSpot;
        uniform sampler2DShadow sunMap;
        out vec4 colour;
        float sunAt(float x, float y) { return textureLod(sunMap, sunSpot + vec3(vec2(x, y) / vec2(textureSize(sunMap, 0)), 0.0), 0.0); }
        void main() {
            float sun = sunAt(0.0, 0.0);
            // Along the edge of a shadow they would show as teeth. Only there it is worth to look around.
            if (sun > 0.0 && sun < 1.0)
                sun = smoothstep(0.2, 0.8, (sunAt(1.1, 0.4) + sunAt(-0.4, 1.1) + sunAt(-1.1, -0.4) + sunAt(0.4, -1.1)) * 0.25);
            colour = vec4(inShade + bySun * sun, 1.0);
        }
        """;

    /// <summary>
    /// Page holds the corner of a baked page and the length of its side: with (32, 0, 16), a vertex
    /// at x 40 and z -4 gets the spot (0.5, 0.25). The veil carries the haze already multiplied
    /// and, in alpha, what is left of the ground. It grows with distance past hazeFrom: 40 further
    /// on it is 0.34, and from about 65 on it stays at 0.55, so the ground never vanishes.
    /// SceneryVertex uses the same formula; if only one changed, things would fade differently from
    /// the ground they stand on.
    /// </summary>
    public const string GroundVertex = """
        #version 330
        layout(location = 0) in vec3 position;
        uniform mat4 camera;
        uniform vec3 page;
        uniform vec3 haze;
        uniform float hazeFrom;
        out vec2 spot;
        out vec4 veil;
        void main() {
            gl_Position = camera * vec4(position, 1.0);
            spot = (vec2(position.x, -position.z) - page.xy) / page.z;
            float v = clamp((gl_Position.w - hazeFrom) * 0.0085, 0.0, 0.55);
            veil = vec4(haze * v, 1.0 - v);
        }
        """;

    /// <summary>
    /// Light and shadows are baked into the page already, so no sun is looked up here. The baked
    /// alpha, what the mist leaves, is not used; WaterPixel weakens its moving strokes by it. Alpha
    /// must leave as 1: FlatShadows takes a lower one for ground that is dark already and would
    /// darken it less. WaterPixel turns the spot back into a place on the land, so that its strokes
    /// run on across the borders of pages.
    /// </summary>
    public const string GroundPixel = """
        #version 330
        in vec2 spot;
        in vec4 veil;
        uniform sampler2D ground;
        out vec4 colour;
        void main() { colour = vec4(texture(ground, spot).rgb * veil.a + veil.rgb, 1.0); }
        """;

    /// <summary>The baked water with strokes of light that drift and vanish.</summary>
    public const string WaterPixel = $$"""
        #version 330
        in vec2 spot;
        in vec4 veil;
        uniform sampler2D ground;
        uniform vec3 page;
        uniform float time;
        uniform sampler2D grain;
        out vec4 colour;
        {{Soft}}
        void main() {
            vec2 p = spot * page.z + page.xy;
            float stroke = soft(vec2(p.x * 1.9 + time * 0.12, p.y * 5.5 - time * 0.45));
            float calm = soft(p * 0.42 + vec2(time * 0.07, 9.0));
            vec4 baked = texture(ground, spot);
            vec3 own = baked.rgb + baked.a * ((calm - 0.5) * 0.05 + smoothstep(0.80, 0.88, stroke) * smoothstep(0.45, 0.7, calm) * vec3(0.22, 0.19, 0.15));
            colour = vec4(own * veil.a + veil.rgb, 1.0);
        }
        """;

    /// <summary>
    /// The two colours carry no light here. Water is the fall's own colour and body; of way, alpha
    /// tells how far down the vertex lies, from 0 to 1, and red how much mist covers it. A fifth of
    /// z is added to x, so that the streaks also vary where a fall runs in depth. FallPixel moves
    /// its two patterns at 2.3 / 4 and 5 / 9 of the height per unit of time, about 0.575 and 0.556:
    /// close enough to fall together, yet never as one rigid picture.
    /// </summary>
    public const string FallVertex = """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec4 water;
        layout(location = 2) in vec4 way;
        uniform mat4 camera;
        out vec4 own;
        out vec3 spot;
        void main() {
            gl_Position = camera * vec4(position, 1.0);
            own = water;
            spot = vec3(position.x + position.z * 0.2, way.a, way.r);
        }
        """;

    /// <summary>Streaks that run down, whiter the further they have fallen, and fray at the edges.</summary>
    public const string FallPixel = $$"""
        #version 330
        in vec4 own;
        in vec3 spot;
        uniform sampler2D grain;
        uniform float time;
        uniform vec3 mist;
        out vec4 colour;
        {{Soft}}
        void main() {
            float streak = soft(vec2(spot.x * 5.0, spot.y * 4.0 - time * 2.3)) * 0.65 + soft(vec2(spot.x * 11.0, spot.y * 9.0 - time * 5.0)) * 0.35;
            float white = smoothstep(0.0, 0.14, streak - 0.62 + smoothstep(0.5, 0.85, spot.y) * 0.42 + smoothstep(0.1, 0.25, spot.y) * 0.08);
            vec3 c = mix(own.rgb * (1.08 + streak * 0.3), vec3(0.97, 1.0, 0.99), white * 0.9);
            float body = min(own.a, (1.0 - spot.y) * 3.4 + 0.1) + (streak - 0.5) * (0.6 + spot.y * 0.5) * smoothstep(0.25, 0.6, own.a);
            colour = vec4(mix(c, mist, spot.z), smoothstep(0.36, 0.48, body) * smoothstep(0.0, 0.12, spot.y) * smoothstep(1.0, 0.92, spot.y));
        }
        """;

    /// <summary>A picture that faces the camera. It is brought nearer than it looks, so that the ground doesn't cut it.</summary>
    public const string CloudVertex = """
        #version 330
        layout(location = 0) in vec3 position;
        uniform mat4 camera;
        uniform vec4 place;
        uniform vec4 look;
        uniform vec3 up;
        uniform vec3 eye;
        out vec2 spot;
        void main() {
            vec3 p = place.xyz + (vec3(position.x - 0.5, 0.0, 0.0) + up * (position.y - 0.4) * look.x) * 2.0 * place.w;
            // It faces the viewer, but hides and is hidden as if it stood upright like the trees: leaning, it would cut through them.
            vec3 way = normalize(eye - p);
            float upright = max(0.0, (place.z - p.z) / way.z) * look.w;
            gl_Position = camera * vec4(p + way * look.z, 1.0);
            vec4 nearer = camera * vec4(p + way * (look.z + upright), 1.0);
            gl_Position.z = nearer.z / nearer.w * gl_Position.w;
            spot = position.xy;
        }
        """;

    /// <summary>
    /// Look is one uniform for both stages: here its y scales only the alpha, so the cloud fades
    /// without getting darker, and blending must be on for that to show. CloudVertex takes the
    /// rest: x stretches the height, z brings the picture towards the eye, and w tells how far its
    /// depth follows an upright plane. That depth is multiplied by the vertex's own w, because the
    /// GPU divides by it afterwards; the place on the screen stays as it was.
    /// </summary>
    public const string CloudPixel = """
        #version 330
        in vec2 spot;
        uniform sampler2D picture;
        uniform vec4 look;
        out vec4 colour;
        void main() { colour = texture(picture, spot) * vec4(1.0, 1.0, 1.0, look.y); }
        """;

    /// <summary>
    /// Lays a piece of land flat into its page. Place holds the corner and one divided by the size:
    /// with (32, 0, 1/16, 1/16), a vertex at x 40 and z -4 comes to (0.5, 0.25), the very spot at
    /// which GroundVertex reads a page of that corner and size. Greater heights get smaller depths,
    /// so under a depth test the upper surface wins; the factor 0.01 has nothing to do with the
    /// scale of the sun's picture. The pixel shaders get the place in the world, not in the page,
    /// so patterns meet at the borders.
    /// </summary>
    public const string BakeVertex = """
        #version 330
        layout(location = 0) in vec3 position;
        uniform vec4 place;
        out vec3 spot;
        void main() {
            spot = position;
            vec2 p = (vec2(position.x, -position.z) - place.xy) * place.zw;
            gl_Position = vec4(p * 2.0 - 1.0, -position.y * 0.01, 1.0);
        }
        """;

    /// <summary>
    /// Smooth noise from a single lookup. The curve bends the fraction between two grid points so
    /// that it starts and ends level: 0.25 becomes about 0.10, while 0.5 stays 0.5. The GPU's own
    /// smoothing then mixes the four neighbours, so the grain picture has to be 256 points wide and
    /// high, filtered linearly and repeating; without the filter the noise would turn into squares.
    /// A shader must declare grain before this text, and one that takes Grain must not paste this a
    /// second time.
    /// </summary>
    private const string Soft = """
        float soft(vec2 p) {
            vec2 i = floor(p), f = p - i;
            f = f * f * f * (f * (f * 6.0 - 15.0) + 10.0);
            return texture(grain, (i + f + 0.5) / 256.0).r;
        }
        """;

    /// <summary>
    /// The control picture stacks its layers upwards: controlPlace holds the corner, one divided by
    /// the side, and one divided by the number of layers. With (0, 0, 1/64, 1/7), the place (16,
    /// 32) in layer 2 is read at (0.25, 2.5 / 7). Layer 0 holds measures: nearness of bare earth,
    /// of water (negative inside it), the share of fir ground, and nearness of soil. Layers 1 to 6
    /// hold colours, with mist in the alpha of 1 and flame in that of 2. The weights of soft2 and
    /// soft3 add up to 1, so the thresholds in both bake shaders can count on results from 0 to 1.
    /// </summary>
    private const string Grain = $$"""
        uniform sampler2D controls;
        uniform vec4 controlPlace;
        uniform sampler2D grain;
        {{Soft}}

        vec4 control(vec2 p, float layer) {
            return texture(controls, vec2((p.x - controlPlace.x) * controlPlace.z, ((p.y - controlPlace.y) * controlPlace.z + layer) * controlPlace.w));
        }

        // One more layer half as high, and one more.
        float soft2(vec2 p) { return soft(p) * 0.667 + soft(p * 1.93 + vec2(22.6, 19.0)) * 0.333; }
        float soft3(vec2 p) { return soft2(p) * 0.857 + soft(p * 3.72 + vec2(48.9, 38.4)) * 0.143; }
        """;

    /// <summary>The ground without its fine grain: the colour of the grass, and in alpha how much sky each place sees.</summary>
    public const string CoarsePixel = $$"""
        #version 330
        in vec3 spot;
        uniform sampler2D skyMap;
        uniform vec4 skyPlace;
        uniform vec3 fir;
        out vec4 colour;
        {{Grain}}

        float skyShare() {
            vec2 here = (vec2(spot.x, -spot.z) - skyPlace.xy) * skyPlace.zw;
            float open = 0.0;
            for (int i = 0; i < 14; i++) {
                float a = float(i) * 6.28318 / 14.0, steepest = 0.0;
                for (int k = 0; k < 5; k++) {
                    float r = 0.10 + 0.13 * float(k * k) + 0.05 * float(k);
                    float height = (0.5 - texture(skyMap, here + vec2(cos(a), sin(a)) * r * skyPlace.zw).r) * 64.0 - spot.y;
                    steepest = max(steepest, min(height, 2.5) / r);
                }
                open += 1.0 - steepest * inversesqrt(1.0 + steepest * steepest);
            }
            // Below a crown light comes in from the sides, and its edge is no hard line.
            open /= 14.0;
            return 0.35 + 0.65 * open * open;
        }

        void main() {
            vec2 p = vec2(spot.x, -spot.z);
            vec3 sunny = control(p, 2.0).rgb, deep = control(p, 3.0).rgb;
            // Turned, or the patches would show the grid that they come from.
            float broad = soft3(p * 0.11), patches = soft3(mat2(0.44, 0.33, -0.33, 0.44) * p + 31.0);
            vec3 c = mix(control(p, 1.0).rgb, sunny, smoothstep(0.42, 0.68, broad) * 0.55);
            c = mix(c, deep, (1.0 - smoothstep(0.32, 0.56, broad)) * 0.62);
            c = mix(c, sunny, smoothstep(0.57, 0.66, patches) * 0.20);
            c = mix(c, deep, (1.0 - smoothstep(0.33, 0.42, patches)) * 0.20);
            c = mix(c, mix(deep, fir, 0.25), control(p, 0.0).b * 0.85);
            colour = vec4(c, skyShare());
        }
        """;

    /// <summary>Adds worn earth, paths, fields, shores and water to the coarse ground and lights it with soft shadows. Alpha is what the mist leaves of it.</summary>
    public const string BakePixel = $$"""
        #version 330
        in vec3 spot;
        uniform sampler2D coarse;
        uniform vec4 coarsePlace;
        uniform sampler2DShadow sunMap;
        uniform vec3 sunFrom;
        uniform vec3 sand;
        uniform vec3 soil;
        uniform vec3 flame;
        uniform vec3 foam;
        uniform vec3 shallow;
        uniform vec3 deep;
        uniform vec3 mist;
        out vec4 colour;
        {{Light.Code}}
        {{SunSpot}}
        {{Grain}}

        vec3 paint(vec2 p, vec3 c) {
            vec4 lie = control(p, 0.0);
            vec3 shore = control(p, 5.0).rgb;
            float patches = soft2(p * 0.55 + 31.0), fine = soft2(p * 3.1 + 57.0);
            // Blades in loose strokes, seen only from near.
            c *= 1.0 + (soft(vec2(p.x * 9.0 + p.y * 2.0, p.y * 3.2)) - 0.5) * 0.07;

            float wobble = (patches - 0.5) * 0.9 + (fine - 0.5) * 0.35;
            float bare = lie.r + wobble;
            if (bare < 0.75) {
                vec3 earth = control(p, 4.0).rgb;
                c = mix(c, mix(control(p, 2.0).rgb, earth, 0.3), (1.0 - smoothstep(0.1, 0.75, bare)) * 0.55);
                vec3 trodden = mix(earth, shore, 0.25 + (1.0 - smoothstep(-1.0, 0.0, bare)) * 0.4 + (fine - 0.5) * 0.35);
                c = mix(c, trodden, 1.0 - smoothstep(-0.07, 0.07, bare));
            }
            c = mix(c, flame, control(p, 2.0).a * 0.45);
            c = mix(c, mix(soil, sand, 0.12 + (fine - 0.5) * 0.2), 1.0 - smoothstep(-0.06, 0.12, lie.a + wobble * 0.35));

            float dry = lie.g;
            if (dry < 2.6) {
                // Lush beside the water; here a beach, there grass down to the bank.
                float beach = 0.1 + smoothstep(0.42, 0.8, soft(p * 0.23 + 7.0)) * (spot.y > 1.0 ? -0.1 : 0.95);
                c = mix(c, control(p, 3.0).rgb, (1.0 - smoothstep(0.4, 2.6, dry + wobble)) * 0.35 * smoothstep(-0.07, 0.4, bare));
                c = mix(c, shore * (0.93 + (fine - 0.5) * 0.12), 1.0 - smoothstep(beach, beach + 0.12, dry + wobble * 0.35));
            }
            if (dry < -0.08) {
                vec3 water = control(p, 6.0).rgb;
                c = water + shallow * 0.8 * smoothstep(-1.15, -0.35, dry + wobble * 0.2);
                c = mix(c, water * deep, (1.0 - smoothstep(-2.8, -0.9, dry + wobble * 0.4)) * 0.85);
                c = mix(c, foam, smoothstep(-0.47, -0.41, dry + (fine - 0.5) * 0.3) * 0.55);
            }
            return c;
        }

        float sunShare() {
            float sum = 0.0;
            for (int i = 0; i < 14; i++) {
                float r = sqrt((float(i) + 0.5) / 14.0) * 0.15, a = float(i) * 2.39996;
                sum += texture(sunMap, sunSpotOf(spot - sunFrom + vec3(cos(a) * r, 0.0, sin(a) * r), 0.05));
            }
            return sum / 14.0;
        }

        void main() {
            vec2 p = vec2(spot.x, -spot.z);
            vec4 under = texture(coarse, clamp((p - coarsePlace.xy) * coarsePlace.z, coarsePlace.w, 1.0 - coarsePlace.w));
            vec3 own = paint(p, under.rgb);
            float sky = mix(0.30, 1.0, under.a);
            vec3 light = skyLight * sky + sunLight * towardsSun.y * sunShare() * mix(0.75, 1.0, sky);
            float veil = control(p, 1.0).a;
            colour = vec4(mix(toScreen(own * own * light), mist, veil), 1.0 - veil);
        }
        """;
}
