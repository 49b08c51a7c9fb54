/*
 * Uploads a mesh once and draws it from the card's memory. The constructor ties both buffers and
 * the corner layout to a vertex array, so Draw only has to bind that. It needs an open window, and
 * Dispose gives back all three objects.
 */
using Quellmark.Client.Graphics.Meshes;
using Raylib_cs;

namespace Quellmark.Client.Platform;

/// <summary>A mesh on the graphics card.</summary>
internal sealed unsafe class MeshBuffers : IDisposable
{
    private readonly uint array;
    private readonly uint vertices;
    private readonly uint indices;
    private readonly int count;

    public MeshBuffers(MeshData mesh)
    {
        count = mesh.Indices.Length;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);

        fixed (Vertex* first = mesh.Vertices)
            vertices = Rlgl.LoadVertexBuffer(first, mesh.Vertices.Length * sizeof(Vertex), false);
        fixed (ushort* first = mesh.Indices)
            indices = Rlgl.LoadVertexBufferElement(first, mesh.Indices.Length * sizeof(ushort), false);

        // Applies to the vertex buffer bound above and must match the fields of Vertex in order
        // and size: 12 + 4 + 4 + 4 = 24 bytes, as three signed bytes also take up four.
        CornerFormat.Describe((3, Numbers.Floats), (3, Numbers.SignedShares), (4, Numbers.Shares), (4, Numbers.Bytes));
        Rlgl.DisableVertexArray();
    }

    /// <summary>Draws with the shader and the settings that are active, once or as often as there are places.</summary>
    public void Draw(int times = 1)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElementsInstanced(0, count, null, times);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertices);
        Rlgl.UnloadVertexBuffer(indices);
    }
}
