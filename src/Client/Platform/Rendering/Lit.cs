/*
 * Builds the GLSL source of the lit shaders out of string pieces, and holds that of the shadow
 * pass. Vertex and Fragment both start with Head, which brings the uniforms and the functions
 * sunlight and shade; then comes the part for the chosen Lighting. In Vertex that part defines
 * finish, which the main of VertexBody calls last. Renderer fills the shadow map with the shadow
 * pair first, then draws with a program made of both halves for the same Lighting, whose out and
 * in variables must agree by name and type.
 */
namespace Quellmark.Client.Platform;

/// <summary>At which places the light is worked out.</summary>
internal enum Lighting
{
    /// <summary>At every pixel.</summary>
    Pixels,

    /// <summary>At corners, once in the sun and once in the shade; every pixel chooses. For large things on Low.</summary>
    CornersAndShadows,

    /// <summary>All at corners. For small pieces on Low, where most triangles are smaller than a few pixels.</summary>
    Corners,
}

/// <summary>
/// The shader that lights every solid thing, in three forms, and its small sister that only casts shadows. Matrices
/// are for row vectors, as in the rest of the program.
/// </summary>
internal static class Lit
{
    /// <summary>
    /// Each joint is three rows of four numbers, with the shift in the last, so three dot products
    /// place a corner. A joint index of 2 in the first instance reads rows 6, 7 and 8; index plus
    /// instance must stay below 24 to fit the 72 rows. The placing must match that of VertexBody,
    /// or shadows part from the things that cast them.
    /// </summary>
    public const string ShadowVertex = """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 3) in vec4 extra;
        uniform vec4 joints[72];
        uniform mat4 camera;

        void main()
        {
            int row = (int(extra.x) + gl_InstanceID) * 3;
            vec4 at = vec4(position, 1.0);
            gl_Position = vec4(dot(joints[row], at), dot(joints[row + 1], at), dot(joints[row + 2], at), 1.0) * camera;
        }
        """;

    /// <summary>
    /// Empty because the shadow map needs depth alone, which the rasterizer supplies from
    /// gl_Position.
    /// </summary>
    public const string ShadowFragment = """
        #version 330
        void main() {}
        """;

    /// <summary>
    /// In sunlight, a point counts as lit when the stored depth is not nearer than its own; the
    /// bias in texel.y keeps a surface from shading itself. With REACH 1, six lit reads of nine
    /// give 0.67. textureLod names its level because a vertex shader, which may also call this, has
    /// no derivatives to choose one. In shade, a lit of 0 removes the shine but leaves 12 percent
    /// of the direct sun. Haze is mixed in after the tone curve and gamma, so its colour reaches
    /// the screen unchanged; it is complete about 33 units beyond haze.w.
    /// </summary>
    private const string Light = """
        uniform vec3 eye;
        uniform vec3 toSun;
        uniform vec3 sun;
        uniform vec3 sky;
        uniform vec4 haze;    // colour that distance fades into, and where it begins
        uniform vec4 tint;
        uniform vec2 change;  // stone, opacity
        uniform sampler2D shadows;
        uniform vec3 texel;   // step on the shadow map, bias, slack in the world

        float sunlight(vec3 inSun)
        {
            // What lies outside the map is in the sun.
            float depth = min(inSun.z, 0.9999) - texel.y;
            float lit = 0.0;
            for (int y = -REACH; y <= REACH; y++)
                for (int x = -REACH; x <= REACH; x++)
                    lit += step(depth, textureLod(shadows, inSun.xy + vec2(x, y) * texel.x, 0.0).r);
            vec2 aside = abs(inSun.xy - 0.5);
            return max(lit / float((2 * REACH + 1) * (2 * REACH + 1)), step(0.499, max(aside.x, aside.y)));
        }

        // around is all light that has no sharp shadow; direct is how much a face turns to the sun.
        vec3 shade(vec3 place, vec3 normal, vec4 paint, vec3 around, float glow, float direct, float lit)
        {
            vec3 view = normalize(eye - place);
            vec3 color = mix(paint.rgb, vec3(dot(paint.rgb, vec3(0.25, 0.5, 0.25)) * 0.5 + 0.12), change.x);
            color = mix(color, tint.rgb, tint.a);
            float gloss = paint.a * (1.0 - change.x * 0.8);

            float rim = 1.0 - max(dot(normal, view), 0.0);
            float shine = pow(max(dot(normal, normalize(toSun + view)), 0.0), mix(12.0, 70.0, gloss)) * gloss * 0.9 * lit;

            vec3 light = color * (around + sun * direct * mix(0.12, 1.0, lit))
                + sun * shine * mix(vec3(0.6), color * 1.5, 0.6)
                + sky * (rim * rim * rim * 0.45) * (0.4 + color)
                + color * glow * 2.0;

            light = light * (2.51 * light + 0.03) / (light * (2.43 * light + 0.59) + 0.14);
            light = pow(light, vec3(1.0 / 2.2));
            return mix(light, haze.rgb, clamp((length(eye - place) - haze.w) * 0.03, 0.0, 1.0));
        }

        """;

    /// <summary>
    /// Follows the finish function in the source, since GLSL wants a function declared before its
    /// call. Squaring the dye brings the paint close to linear light, which the gamma in shade
    /// undoes: 0.5 becomes 0.225, while 0 and 1 stay. Faces turned up take the sky, faces turned
    /// down the bounce, both weakened by openness squared. Lamp light fades by a square too: a
    /// quarter is left at half of lampReach, none from lampReach on. The point is moved along its
    /// normal by texel.z before the shadow lookup, against false shadows on its own surface.
    /// </summary>
    private const string VertexBody = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec3 normal;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec4 extra; // joint, glow, openness, livery
        uniform vec4 joints[72];            // three rows for each joint, or for each of many equal things
        uniform mat4 camera;
        uniform mat4 sunCamera;
        uniform vec4 livery;                // its colour, and how much of it
        uniform vec3 bounce;
        uniform vec3 lamp;
        uniform vec3 lampColor;
        uniform float lampReach;

        void main()
        {
            int row = (int(extra.x) + gl_InstanceID) * 3;
            vec4 x = joints[row], y = joints[row + 1], z = joints[row + 2], at = vec4(position, 1.0);
            vec3 place = vec3(dot(x, at), dot(y, at), dot(z, at));
            vec3 facing = normalize(vec3(dot(x.xyz, normal), dot(y.xyz, normal), dot(z.xyz, normal)));
            float dyed = extra.w / 255.0 * livery.a;
            vec3 dye = mix(color.rgb, livery.rgb, dyed);
            vec4 paint = vec4(dye * dye * (dye * 0.2 + 0.8), color.a);
            gl_Position = vec4(place, 1.0) * camera;

            float open = extra.z / 255.0;
            vec3 toLamp = lamp - place;
            float far = length(toLamp);
            float fade = max(0.0, 1.0 - far / lampReach);
            float lit = max(0.0, dot(facing, toLamp / far) * 0.7 + 0.3) * fade * fade;
            vec3 around = mix(bounce, sky, facing.y * 0.5 + 0.5) * open * open + lampColor * lit * open;
            vec3 inSun = (vec4(place + facing * texel.z, 1.0) * sunCamera).xyz * 0.5 + 0.5;
            float glow = extra.y / 255.0 + dyed * 0.2;
            finish(place, facing, paint, around, inSun, glow);
        }
        """;

    /// <summary>
    /// Head gets 0 here, so where the Corners form calls sunlight at a corner it reads one point of
    /// the map. CornersAndShadows runs shade twice, with lit 1 and 0, so that the fragment half can
    /// blend the two by a shadow found per pixel. Pixels passes the ingredients on, with glow in
    /// the fourth part of inSun_. A face whose dot product with toSun is 0.3 lies midway in the
    /// smoothstep and gets a direct of 0.5.
    /// </summary>
    public static string Vertex(Lighting lighting) => Head(0) + lighting switch
    {
        Lighting.Pixels => """
            out vec3 place_;
            out vec3 facing_;
            out vec4 paint_;
            out vec3 around_;
            out vec4 inSun_;

            void finish(vec3 place, vec3 facing, vec4 paint, vec3 around, vec3 inSun, float glow)
            {
                place_ = place;
                facing_ = facing;
                paint_ = paint;
                around_ = around;
                inSun_ = vec4(inSun, glow);
            }

            """,
        Lighting.CornersAndShadows => """
            out vec3 bright;
            out vec3 dark;
            out vec3 inSun_;

            void finish(vec3 place, vec3 facing, vec4 paint, vec3 around, vec3 inSun, float glow)
            {
                float direct = smoothstep(-0.15, 0.75, dot(facing, toSun));
                bright = shade(place, facing, paint, around, glow, direct, 1.0);
                dark = shade(place, facing, paint, around, glow, direct, 0.0);
                inSun_ = inSun;
            }

            """,
        _ => """
            out vec3 bright;

            void finish(vec3 place, vec3 facing, vec4 paint, vec3 around, vec3 inSun, float glow)
            {
                float direct = smoothstep(-0.15, 0.75, dot(facing, toSun));
                bright = shade(place, facing, paint, around, glow, direct, sunlight(inSun));
            }

            """,
    } + VertexBody;

    /// <param name="reach">How many points of the shadow map are asked to each side of the nearest one.</param>
    public static string Fragment(Lighting lighting, int reach) => Head(reach) + lighting switch
    {
        Lighting.Pixels => """
            in vec3 place_;
            in vec3 facing_;
            in vec4 paint_;
            in vec3 around_;
            in vec4 inSun_;
            out vec4 result;

            void main()
            {
                vec3 normal = normalize(facing_);
                float direct = smoothstep(-0.15, 0.75, dot(normal, toSun));
                float lit = direct > 0.0 ? sunlight(inSun_.xyz) : 0.0;
                result = vec4(shade(place_, normal, paint_, around_, inSun_.w, direct, lit), change.y);
            }
            """,
        Lighting.CornersAndShadows => """
            in vec3 bright;
            in vec3 dark;
            in vec3 inSun_;
            out vec4 result;

            void main()
            {
                result = vec4(mix(dark, bright, sunlight(inSun_)), change.y);
            }
            """,
        _ => """
            in vec3 bright;
            out vec4 result;

            void main()
            {
                result = vec4(bright, change.y);
            }
            """,
    };

    /// <summary>
    /// The version line has to come first in GLSL, and REACH must be defined before sunlight uses
    /// it.
    /// </summary>
    private static string Head(int reach) => $"#version 330\n#define REACH {reach}\n{Light}";
}
