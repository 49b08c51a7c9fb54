using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.Platform;

/// <summary>The one shader of the interface, in a variant for each kind of quad.</summary>
internal static class InterfaceShader
{
    public const string Vertex = """
        #version 330

        layout(location = 0) in vec2 place;
        layout(location = 1) in vec4 localAndHalf;
        layout(location = 2) in vec2 vertexTexture;
        layout(location = 3) in vec4 vertexShape;
        layout(location = 4) in float vertexPixel;
        layout(location = 5) in vec4 vertexFill;
        layout(location = 6) in vec4 vertexEdge;

        uniform vec2 canvas;

        out vec2 local;
        out vec2 texturePlace;
        out vec4 fill;
        flat out vec2 halfSize;
        flat out vec4 shape;
        flat out float pixel;
        flat out vec4 edge;

        void main()
        {
            local = localAndHalf.xy;
            halfSize = localAndHalf.zw;
            texturePlace = vertexTexture;
            shape = vertexShape;
            pixel = vertexPixel;
            fill = vertexFill;
            edge = vertexEdge;
            gl_Position = vec4(place.x / canvas.x * 2.0 - 1.0, 1.0 - place.y / canvas.y * 2.0, 0.0, 1.0);
        }
        """;

    private const string Common = """

        in vec2 local;
        in vec2 texturePlace;
        in vec4 fill;
        flat in vec2 halfSize;
        flat in vec4 shape;
        flat in float pixel;
        flat in vec4 edge;

        uniform sampler2D image;

        out vec4 color;

        // How much of a pixel lies within an outline that is this far away.
        float cover(float distance, float width)
        {
            float share = clamp(0.5 - distance / (2.0 * width), 0.0, 1.0);
            return share * share * (3.0 - 2.0 * share);
        }

        float roundedBox()
        {
            vec2 corner = abs(local) - halfSize + shape.x;
            return min(max(corner.x, corner.y), 0.0) + length(max(corner, 0.0)) - shape.x;
        }

        void main()
        {
            float sharp = 0.6 * pixel;

        #if KIND == 0
            float distance = roundedBox();
            color = fill;

            // The rim that makes things look thick: light above, dark below.
            float rim = clamp(1.0 + (distance + shape.y) / max(shape.w, 0.001), 0.0, 1.0) * min(shape.w, 1.0);
            float light = -local.y / halfSize.y * rim;
            color.rgb = mix(color.rgb, light > 0.0 ? vec3(1.0) : vec3(0.05, 0.0, 0.12), abs(light) * 0.45);

            color = mix(color, edge, shape.y > 0.0 ? cover(-distance - shape.y, sharp) : 0.0);
            color.a *= cover(distance, max(shape.z, sharp));
        #elif KIND == 1
            float distance = (0.5 - texture(image, texturePlace).r) * shape.x - shape.y;
            color = vec4(fill.rgb, fill.a * cover(distance, max(shape.z, sharp)));
        #else
            color = texture(image, texturePlace) * fill;
            color.rgb = mix(color.rgb, vec3(dot(color.rgb, vec3(0.21, 0.72, 0.07))), shape.y);
            color.a *= cover(roundedBox(), sharp);
        #endif
        }
        """;

    public static string Fragment(QuadKind kind) => $"#version 330\n#define KIND {(int)kind}\n{Common}";
}
