using System.Numerics;
using Raylib_cs;

namespace Quellmark.Client.Platform;

/// <summary>A shader on the graphics card; its settings are addressed by name.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private readonly Shader shader;
    private readonly Dictionary<string, int> places = [];

    public ShaderProgram(string vertex, string fragment)
    {
        shader = Raylib.LoadShaderFromMemory(vertex, fragment);

        // raylib falls back to its own shader when one does not compile, and has said why by then.
        if (shader.Id == Rlgl.GetShaderIdDefault())
            throw new InvalidOperationException("The graphics card refuses a shader; the lines above say why.");
    }

    public void Use() => Rlgl.EnableShader(shader.Id);

    public void Set(string name, float value) => Set(name, &value, ShaderUniformDataType.Float, 1);

    public void Set(string name, Vector2 value) => Set(name, &value, ShaderUniformDataType.Vec2, 1);

    public void Set(string name, Vector3 value) => Set(name, &value, ShaderUniformDataType.Vec3, 1);

    public void Set(string name, Vector4 value) => Set(name, &value, ShaderUniformDataType.Vec4, 1);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
            Set(name, first, ShaderUniformDataType.Vec4, values.Length);
    }

    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(Place(name), value);

    /// <summary>Binds a texture to one of the card's slots; slot 0 belongs to raylib.</summary>
    public void SetTexture(string name, uint texture, int slot)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.ActiveTextureSlot(0);
        Set(name, &slot, ShaderUniformDataType.Int, 1);
    }

    public void Dispose() => Raylib.UnloadShader(shader);

    private void Set(string name, void* value, ShaderUniformDataType type, int count) =>
        Rlgl.SetUniform(Place(name), value, (int)type, count);

    private int Place(string name)
    {
        if (!places.TryGetValue(name, out int place))
            places[name] = place = Raylib.GetShaderLocation(shader, name);

        return place;
    }
}
