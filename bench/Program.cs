using Quellmark.Bench;

// One line for each benchmark. Whoever makes something that must be fast adds one.
var benchmarks = new SortedDictionary<string, Action>
{
    ["board"] = BoardBench.Run,
    ["content"] = ContentBench.Run,
    ["balance"] = BalanceBench.Run,
    ["engine"] = EngineBench.Run,
    ["fights"] = FightBench.Run,
    ["frame"] = FrameBench.Run,
    ["longrun"] = LongRun.Run,
    ["synergies"] = SynergyBench.Run,
    ["transport"] = TransportBench.Run,
    ["wire"] = WireBench.Run,
};

if (args is [var name] && benchmarks.TryGetValue(name, out var run))
{
    run();
    return 0;
}

Console.WriteLine("dotnet run -c Release --project bench -- NAME");

foreach (string known in benchmarks.Keys)
    Console.WriteLine($"  {known}");

return args.Length == 0 ? 0 : 1;
