namespace Quellmark.Client.Graphics.Scenes;

/// <summary>Something on a stage that wants to be in the picture.</summary>
public interface ISeen
{
    void AddTo(Renderer renderer);
}
