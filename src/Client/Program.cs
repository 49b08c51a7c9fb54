using Quellmark.Client;

if (args is ["--help" or "-h" or "-?"])
{
    Console.WriteLine(Options.Help);
    return 0;
}

if (!Options.TryRead(args, out var options, out string? problem))
{
    Console.Error.WriteLine(problem);
    Console.Error.WriteLine(Options.Help);
    return 2;
}

// The library below ends the program without a word where it finds no screen.
if (OperatingSystem.IsLinux() && string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")))
{
    Console.Error.WriteLine("There is no screen to open a window on. xvfb-run makes a virtual one.");
    return 1;
}

using var client = new GameClient(options);

try
{
    client.Run();
    return 0;
}
catch (IOException failure) // a picture that cannot be written
{
    Console.Error.WriteLine(failure.Message);
    return 1;
}
