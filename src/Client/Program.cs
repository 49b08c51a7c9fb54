using Quellmark.Client;

if (!Options.TryRead(args, out var options, out string? problem))
{
    Console.Error.WriteLine(problem);
    Console.Error.WriteLine(Options.Help);
    return 2;
}

using var client = new GameClient(options);
client.Run();
return 0;
