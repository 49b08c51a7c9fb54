using Quellmark.ContentBuilder;
using Quellmark.Engine;

// Usage: ContentBuilder [content folder]. Without a folder it takes the repository's, seen from where it is started.
if ((args.FirstOrDefault() ?? ContentFolder.Find()) is not { } folder)
{
    Console.Error.WriteLine("There is no folder content/Sources here or above.");
    return 1;
}

var builder = new Builder(new TextFolder(folder));

foreach (var fault in builder.Faults)
    Console.Error.WriteLine(fault);

// Half a roster would be worse than yesterday's.
if (builder.Faults.Count > 0)
    return 1;

foreach (var (path, text) in builder.Files)
{
    string file = Path.Combine(folder, path);

    if (File.Exists(file) && File.ReadAllText(file) == text)
        continue;

    Directory.CreateDirectory(Path.GetDirectoryName(file)!);
    File.WriteAllText(file, text);
    Console.WriteLine($"built {path}");
}

return 0;
