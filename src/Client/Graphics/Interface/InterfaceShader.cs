/*
 * Holds the GLSL sources for drawing quads: the vertex stage places corners on the canvas, and the
 * fragment stage turns distances to outlines into smooth coverage.
 */
namespace Quellmark.Client.Graphics.Interface;

internal static class InterfaceShader
{
    /// <summary>
    /// Places are counted from the upper left with y downwards, so y is flipped: on a canvas 800
    /// wide, x = 400 becomes 0, and y = 0 becomes 1, the top. Flat outputs stay the same across a
    /// triangle, while fill is blended between corners and can form a gradient.
    /// </summary>
    public const string Vertex = """
        #version 330

        layout(location = 0) in vec2 place;
        layout(location = 1) in vec4 localAndHalf;
        layout(location = 2) in vec4 textureKindPixel;
        layout(location = 3) in vec4 vertexShape;
        layout(location = 4) in vec4 vertexFill;
        layout(location = 5) in vec4 vertexEdge;

        uniform vec2 canvas;

        out vec4 localAndTexture;
        out vec4 fill;
        flat out vec4 halfKindPixel;
        flat out vec4 shape;
        flat out vec4 edge;

        void main()
        {
            localAndTexture = vec4(localAndHalf.xy, textureKindPixel.xy);
            halfKindPixel = vec4(localAndHalf.zw, textureKindPixel.zw);
            fill = vertexFill;
            shape = vertexShape;
            edge = vertexEdge;
            gl_Position = vec4(place.x / canvas.x * 2.0 - 1.0, 1.0 - place.y / canvas.y * 2.0, 0.0, 1.0);
        }
        """;

    /// <summary>
    /// Kind 1 reads a distance from the glyph texture, where 0.5 is the outline, and shape.y
    /// thickens the letter. Kind 2 tints a picture and rounds its corners. Other kinds get a box:
    /// first a relief, lighter above and darker below the middle, fading inwards over shape.w; then
    /// a border of width shape.y; the outer coverage comes last, so it trims both. A width of at
    /// least 0.6 pixel keeps edges smooth, with half coverage on the outline itself.
    /// </summary>
    public const string Fragment = """
        #version 330

        in vec4 localAndTexture;
        in vec4 fill;
        flat in vec4 halfKindPixel;
        flat in vec4 shape;
        flat in vec4 edge;

        uniform sampler2D glyphs;
        uniform sampler2D picture;

        out vec4 color;

        // How much of a pixel lies within an outline that is this far away: soft edges curve, sharp ones do not show it.
        float cover(float distance, float width)
        {
            float share = clamp(0.5 - distance / (2.0 * width), 0.0, 1.0);
            return share * share * (3.0 - 2.0 * share);
        }

        float roundedBox(vec2 point, vec2 halfSize, float radius)
        {
            vec2 corner = abs(point) - halfSize + radius;
            return min(max(corner.x, corner.y), 0.0) + length(max(corner, 0.0)) - radius;
        }

        void main()
        {
            vec2 local = localAndTexture.xy, halfSize = halfKindPixel.xy;
            float kind = halfKindPixel.z, pixel = halfKindPixel.w;

            if (kind == 1.0)
            {
                float distance = (0.5 - texture(glyphs, localAndTexture.zw).r) * shape.x - shape.y;
                color = vec4(fill.rgb, fill.a * cover(distance, max(shape.z, 0.6 * pixel)));
                return;
            }

            float distance = roundedBox(local, halfSize, shape.x);

            if (kind == 2.0)
            {
                color = texture(picture, localAndTexture.zw) * fill;
                color.a *= cover(distance, 0.6 * pixel);
                return;
            }

            color = fill;

            if (shape.w > 0.0)
            {
                float rim = clamp(1.0 + (distance + shape.y) / shape.w, 0.0, 1.0);
                float light = -local.y / halfSize.y * rim;
                color.rgb = mix(color.rgb, light > 0.0 ? vec3(1.0) : vec3(0.05, 0.0, 0.12), abs(light) * 0.45);
            }

            if (shape.y > 0.0)
                color = mix(color, edge, cover(-distance - shape.y, 0.6 * pixel));

            color.a *= cover(distance, max(shape.z, 0.6 * pixel));
        }
        """;
}
