using Quellmark.Bench;

// One line for each benchmark. Whoever makes something that must be fast adds one.
var benchmarks = new SortedDictionary<string, Action>
{
    ["balance"] = BalanceBench.Run,
    ["board"] = BoardBench.Run,
    ["content"] = ContentBench.Run,
    ["engine"] = EngineBench.Run,
    ["evening"] = EveningBench.Run,
    ["fights"] = FightBench.Run,
    ["frame"] = FrameBench.Run,
    ["habits"] = HabitBench.Run,
    ["hostile"] = HostileBench.Run,
    ["kills"] = KillBench.Run,
    ["links"] = LinkBench.Run,
    ["longrun"] = LongRun.Run,
    ["match-frames"] = MatchFrames.Print,
    ["matches"] = MatchBench.Run,
    ["menu"] = MenuBench.Run,
    ["monkey"] = ScreenBench.RunMonkey,
    ["preloading"] = SoundBench.RunPreloading,
    ["result-frames"] = ResultFrames.PrintResult,
    ["server"] = ServerBench.Run,
    ["services"] = ServicesBench.Run,
    ["sitting"] = SittingBench.Run,
    ["sound"] = SoundBench.Run,
    ["statistics-frames"] = ResultFrames.PrintStatistics,
    ["synergies"] = SynergyBench.Run,
    ["tempers"] = TemperBench.Run,
    ["transport"] = TransportBench.Run,
    ["tutorial"] = TutorialBench.Newcomers,
    ["tutorial-troubles"] = TutorialBench.Troubles,
    ["wire"] = WireBench.Run,
};

if (args is [var name, .. var numbers] && benchmarks.TryGetValue(name, out var run) && numbers.All(IsNumber))
{
    Measure.Numbers = [.. numbers.Select(int.Parse)];
    run();
    return Environment.ExitCode;
}

Console.WriteLine("dotnet run -c Release --project bench -- NAME [COUNT [SEED]]");
Console.WriteLine("Long runs take all cores, or as many as DOTNET_PROCESSOR_COUNT says.");

foreach (string known in benchmarks.Keys)
    Console.WriteLine($"  {known}");

return args.Length == 0 ? 0 : 1;

static bool IsNumber(string text) => int.TryParse(text, out int number) && number >= 0;
