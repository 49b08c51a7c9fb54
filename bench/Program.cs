/*
 * Looks up the first command-line argument in a sorted table of benchmarks and runs the one it
 * names in this process. Further arguments must be whole numbers from zero up; they go into
 * Measure.Numbers before the start, because the run methods take no parameters. If the command
 * line does not fit, no benchmark runs, and the usage text with all names is printed instead.
 */
using Quellmark.Bench;

// One line for each benchmark. Whoever makes something that must be fast adds one.
var benchmarks = new SortedDictionary<string, (string Shows, Action Run)>
{
    // The key is what is typed, the text is shown only in the help, and the method is not called
    // until its name is chosen.
    ["balance"] = ("which pieces and kings win too often, for designers", BalanceBench.Run),
    ["board"] = ("how fast a board answers its units", BoardBench.Run),
    ["content"] = ("how long reading all content takes at the start", ContentBench.Run),
    ["engine"] = ("how fast a busy world steps", EngineBench.Run),
    ["evening"] = ("300 evenings from login to logout, with lost links and killed programs", EveningBench.Run),
    ["fights"] = ("how fast fights are, and whether equal armies win equally often", FightBench.Run),
    ["frame"] = ("the longest frames of the battle screen and the result; needs a display", FrameBench.Run),
    ["habits"] = ("whether saving gold and spending it are equally good", HabitBench.Run),
    ["hostile"] = ("ten million forged messages against all three programs", HostileBench.Run),
    ["kills"] = ("whether accounts survive when the services are killed", KillBench.Run),
    ["links"] = ("whether client and battle server agree over any network", LinkBench.Run),
    ["longrun"] = ("whether thousands of fights end in time and leave nothing behind", LongRun.Run),
    ["match-frames"] = ("the match's part of \"frame\" alone", MatchFrames.Print),
    ["matches"] = ("1,000 matches of eight bots: their books, their speed, and who wins", MatchBench.Run),
    ["menu"] = ("20 hours of random clicks in the menu", MenuBench.Run),
    ["monkey"] = ("200 matches of random clicks on the battle screen", ScreenBench.RunMonkey),
    ["preloading"] = ("how long a match's figurines take to get ready", SoundBench.RunPreloading),
    ["result-frames"] = ("the result's part of \"frame\" alone", ResultFrames.PrintResult),
    ["server"] = ("what 100 battle servers at once need of this machine", ServerBench.Run),
    ["services"] = ("how many players the services can serve at once", ServicesBench.Run),
    ["sitting"] = ("whether the client's memory grows from match to match; needs a display", SittingBench.Run),
    ["sound"] = ("how loud the sounds are beside each other and in a match", SoundBench.Run),
    ["statistics-frames"] = ("the statistics' part of \"frame\" alone", ResultFrames.PrintStatistics),
    ["synergies"] = ("what each step of a race or class is worth, for designers", SynergyBench.Run),
    ["tempers"] = ("whether bots are as hard as they should be, against several kinds of players", TemperBench.Run),
    ["transport"] = ("how many messages a second a link carries", TransportBench.Run),
    ["tutorial"] = ("whether newcomers get through the tutorial, and how fast", TutorialBench.Newcomers),
    ["tutorial-troubles"] = ("the same with something going wrong at each of its steps", TutorialBench.Troubles),
    ["wire"] = ("how fast messages are written and read", WireBench.Run),
};

// At least one argument is needed. The list after the name may be empty, and then All is true. So
// "kills 20 3" runs with two numbers, while "kills x" or an unknown name falls through to the
// help.
if (args is [var name, .. var numbers] && benchmarks.TryGetValue(name, out var benchmark) && numbers.All(IsNumber))
{
    // Parsing cannot fail here, since IsNumber has accepted each text by the same rules.
    Measure.Numbers = [.. numbers.Select(int.Parse)];
    benchmark.Run();
    // Zero unless something during the run has set it, which is how a benchmark without a return
    // value can still fail the process.
    return Environment.ExitCode;
}

Console.WriteLine("dotnet run -c Release --project bench -- NAME [COUNT [SEED]]");
Console.WriteLine("Long runs take all cores, or as many as DOTNET_PROCESSOR_COUNT says.");

foreach (var (known, (shows, _)) in benchmarks)
    Console.WriteLine($"  {known,-18} {shows}");

// A bare call is a question for help and succeeds. Arguments that fit nothing give 1, so that a
// script notices.
return args.Length == 0 ? 0 : 1;

// Refuses "-1", "2.5" and also "3000000000", which is too large for an int; "0" passes.
static bool IsNumber(string text) => int.TryParse(text, out int number) && number >= 0;
