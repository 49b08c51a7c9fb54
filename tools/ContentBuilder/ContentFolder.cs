namespace Quellmark.ContentBuilder;

/// <summary>The repository's content, with its sources.</summary>
public static class ContentFolder
{
    public static string Find()
    {
        for (string? folder = Environment.CurrentDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        {
            string content = Path.Combine(folder, "content");

            if (Directory.Exists(Path.Combine(content, "Sources")))
                return content;
        }

        throw new SourceFault($"There is no folder content/Sources in or above {Environment.CurrentDirectory}.");
    }
}
