using Quellmark.Game.Wire;

namespace Quellmark.Client.Graphics;

/// <summary>
/// Finds the quality level for those who have not chosen one: a guess by the name of the graphics card, corrected
/// by how long the first frames take. After a few calm seconds it has made up its mind.
/// </summary>
public sealed class AutoQuality(string renderer)
{
    private const float WindowSeconds = 1.5f, SlowFrame = 1 / 42f;
    private const int CalmWindows = 4;

    // The names by which programs that only play a graphics card introduce themselves.
    private static readonly string[] software = ["llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render", "GDI Generic"];

    // Loading makes the first frames slow; they say nothing.
    private float elapsed = -1;
    private int frames;
    private int calm;

    public QualityLevel Level { get; private set; } =
        software.Any(name => renderer.Contains(name, StringComparison.OrdinalIgnoreCase)) ? QualityLevel.Low : QualityLevel.High;

    /// <summary>Takes the length of one frame; true when the level has changed.</summary>
    public bool Watch(float frameSeconds)
    {
        if (Level == QualityLevel.Low || calm == CalmWindows)
            return false;

        elapsed += frameSeconds;
        frames = elapsed < 0 ? 0 : frames + 1;

        if (elapsed < WindowSeconds)
            return false;

        bool isSlow = elapsed / frames > SlowFrame;
        (elapsed, frames) = (0, 0);

        if (!isSlow)
        {
            calm++;
            return false;
        }

        Level--;
        elapsed = -1;
        calm = 0;
        return true;
    }
}
