namespace Quellmark.ContentBuilder;

public static class ContentFolder
{
    /// <summary>The repository's content with its sources, in the present folder or above it; null outside of a repository.</summary>
    public static string? Find()
    {
        for (string? folder = Environment.CurrentDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            if (Directory.Exists(Path.Combine(folder, "content", "Sources")))
                return Path.Combine(folder, "content");
        }

        return null;
    }
}
