namespace Quellmark.Client.Graphics.Shaders;

/// <summary>The one shader that lights every solid thing, and its small sister that only casts shadows.</summary>
internal static class Lit
{
    /// <summary>Joint matrices come as three rows each, so that one multiplication by rows places a corner.</summary>
    public const string Vertex = """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec3 normal;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec4 extra; // joint, glow, openness
        uniform vec4 joints[33];
        uniform mat4 camera;
        uniform mat4 sunCamera;
        uniform vec3 sky;
        uniform vec3 bounce;
        uniform vec3 lamp;
        uniform vec3 lampColor;
        uniform float lampReach;
        uniform vec3 texel;
        out vec3 place;
        out vec3 facing;
        out vec4 paint;
        out vec3 around;   // all light that has no sharp shadow
        out vec4 inSun;    // place on the shadow map, glow

        void main()
        {
            int row = int(extra.x) * 3;
            vec4 at = vec4(position, 1.0);
            place = vec3(dot(joints[row], at), dot(joints[row + 1], at), dot(joints[row + 2], at));
            facing = normalize(vec3(dot(joints[row].xyz, normal), dot(joints[row + 1].xyz, normal), dot(joints[row + 2].xyz, normal)));
            paint = vec4(pow(color.rgb, vec3(2.2)), color.a);

            float open = extra.z / 255.0;
            vec3 toLamp = lamp - place;
            float far = length(toLamp);
            float fade = max(0.0, 1.0 - far / lampReach);
            float lit = max(0.0, dot(facing, toLamp / far) * 0.7 + 0.3) * fade * fade;
            around = mix(bounce, sky, facing.y * 0.5 + 0.5) * open * open + lampColor * lit * open;

            inSun = vec4((vec4(place + facing * texel.z, 1.0) * sunCamera).xyz * 0.5 + 0.5, extra.y / 255.0);
            gl_Position = vec4(place, 1.0) * camera;
        }
        """;

    /// <summary>TAPS is defined by the quality level: how often the shadow map is asked.</summary>
    public const string Fragment = """
        in vec3 place;
        in vec3 facing;
        in vec4 paint;
        in vec3 around;
        in vec4 inSun;
        uniform vec3 eye;
        uniform vec3 toSun;
        uniform vec3 sun;
        uniform vec3 sky;
        uniform vec4 haze;    // colour that distance fades into, and where it begins
        uniform vec4 tint;
        uniform vec2 change;  // stone, opacity
        uniform sampler2D shadows;
        uniform vec3 texel;   // step on the shadow map, bias, slack in the world
        out vec4 result;

        float sunlight()
        {
        #if TAPS == 1
            return step(inSun.z - texel.y, texture(shadows, inSun.xy).r);
        #else
            float lit = 0.0;
            for (int y = -REACH; y <= REACH; y++)
                for (int x = -REACH; x <= REACH; x++)
                    lit += step(inSun.z - texel.y, texture(shadows, inSun.xy + vec2(x, y) * texel.x).r);
            return lit / float(TAPS);
        #endif
        }

        void main()
        {
            vec3 normal = normalize(facing);
            vec3 view = normalize(eye - place);
            float toward = dot(normal, toSun);
            float direct = smoothstep(-0.15, 0.75, toward);
            float lit = direct > 0.0 ? sunlight() : 0.0;

            vec3 color = mix(paint.rgb, vec3(dot(paint.rgb, vec3(0.25, 0.5, 0.25)) * 0.5 + 0.12), change.x);
            color = mix(color, tint.rgb, tint.a);
            float gloss = paint.a * (1.0 - change.x * 0.8);

            float rim = 1.0 - max(dot(normal, view), 0.0);
            float shine = pow(max(dot(normal, normalize(toSun + view)), 0.0), mix(12.0, 70.0, gloss)) * gloss * 0.9 * lit;

            vec3 light = color * (around + sun * direct * mix(0.12, 1.0, lit))
                + sun * shine * mix(vec3(0.6), color * 1.5, 0.6)
                + sky * (rim * rim * rim * 0.45) * (0.4 + color)
                + color * inSun.w * 2.0;

            light = light * (2.51 * light + 0.03) / (light * (2.43 * light + 0.59) + 0.14);
            light = pow(light, vec3(1.0 / 2.2));
            float distance = clamp((length(eye - place) - haze.w) * 0.03, 0.0, 1.0);
            result = vec4(mix(light, haze.rgb, distance), change.y);
        }
        """;

    public const string ShadowVertex = """
        #version 330
        layout(location = 0) in vec3 position;
        layout(location = 3) in vec4 extra;
        uniform vec4 joints[33];
        uniform mat4 camera;

        void main()
        {
            int row = int(extra.x) * 3;
            vec4 at = vec4(position, 1.0);
            gl_Position = vec4(dot(joints[row], at), dot(joints[row + 1], at), dot(joints[row + 2], at), 1.0) * camera;
        }
        """;

    public const string ShadowFragment = """
        #version 330
        void main() {}
        """;
}
