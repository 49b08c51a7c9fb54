using Quellmark.ContentBuilder;

// Usage: ContentBuilder [content folder]. Without a folder it takes the repository's, seen from where it is started.
try
{
    string folder = args.FirstOrDefault() ?? ContentFolder.Find();

    foreach (var (path, text) in new Builder(folder).Files())
    {
        string file = Path.Combine(folder, path);

        if (File.Exists(file) && File.ReadAllText(file) == text)
            continue;

        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        Console.WriteLine($"built {path}");
    }

    return 0;
}
catch (SourceFault fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}
